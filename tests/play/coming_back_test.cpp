/*
 * Checks that an hour or more away from the shop pays idle income, in whichever way the player was
 * gone, and that a rich player can reach the last upgrade. The ways are small functions run in one
 * loop, which compares the cash before and after and waits for the income popup. They share the
 * variable before by reference, so it must be set anew ahead of each.
 */
#include "engine/ui/button.h"
#include "game/boot/preloader_scene.h"
#include "game/core/time_manager.h"
#include "game/data/state/game_state_manager.h"
#include "game/location/popup_idle_income.h"
#include "game/location/popup_upgrades.h"
#include "game/location/popup_upgrades_list_item.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"
#include "tests/support/test_shop.h"

namespace {

class ComingBackTest : public GameTest {};

}  // namespace

TEST_F(ComingBackTest, TimeAwayPaysAndTheEndOfTheUpgradesListIsInReach) {
    TestShop shop;
    Player().PlayFor(90);
    double before = shop.Location().Cash();
    BeAway(3600);
    WaitUntil([&] { return shop.Location().Cash() > before + 500; }, 3);
    auto sleep = [] { Clock::Advance(3600); };  // as a laptop does with the game in sight
    auto returnOffline = [&] {
        outside.device.PretendReachability(Reachability::NotReachable);
        BeAway(3600);
        outside.device.PretendReachability({});
        Tap("Popups/Must Be Online Popup/Content/Frame/Body/Answers/Offline");
    };
    // The first start is broken off after the income has been paid but before the player sees the
    // shop; the retry must not lose it.
    auto restartTwice = [&] {
        world().Quit();
        EndGame();
        Clock::Advance(3600);
        StartGame();
        WaitUntil([&] { return GameStateManager::State() && shop.Location().Cash() > before + 500; });
        PreloaderScene::Instance()->RetryPressed();
        Boot();
    };
    auto restart = [] { Restart(3600); };
    auto restartAfterTwoYears = [] { Restart(2 * 366 * 86400.0); };
    auto sleepWhileLoading = [] {
        EndGame();
        // The flag is cleared so that the wait below catches the new start's server time, and the
        // hour then passes in the middle of loading.
        TimeManager::ServerTimeSetThisSession = false;
        StartGame();
        WaitUntil([] { return TimeManager::ServerTimeSetThisSession; });
        Clock::Advance(3600);
        WaitUntil([] { return world().SceneIndex() == 1; });
    };
    // The type is spelled out once because the list's element type cannot be deduced from
    // different lambdas.
    for (const std::function<void()>& beAway : {std::function<void()>(sleep),
                                                {returnOffline},
                                                {restartTwice},
                                                {restart},
                                                {sleepWhileLoading},
                                                {restartAfterTwoYears}}) {
        // A popup left from the round before would satisfy the last wait at once.
        PopupController::Instance()->HideAll();
        before = shop.Location().Cash();
        beAway();
        WaitUntil([&] { return shop.Location().Cash() > before + 500; }, 3);
        WaitUntil([] { return PopupIdleIncome::Instance()->IsVisible(); }, 3);
    }
    PopupIdleIncome::Instance()->Hide();

    shop.Location().AddCash(1e12);
    Tap("HUD/Bottom Bar/Upgrades");
    Play(0.5);
    EXPECT_THROW(Tap("HUD/Menu"), std::runtime_error) << "the popup covers it";
    double cash = shop.Location().Cash();
    // Tapping fails on what is covered, as just seen, so buying from the last item shows that the
    // list scrolls to its end.
    Tap(PopupUpgrades::Instance()->AllBelow<PopupUpgradesListItem>().back()->GetBelow<Button>()->object());
    SavePicture("last-upgrade");
    EXPECT_LT(shop.Location().Cash(), cash);
}
