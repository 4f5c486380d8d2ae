/*
 * Plays a new game from its first station to the stash of the second shop, through a scripted
 * player. PlayUntil drives it all: it plays a short step, hears what the tutorial reported, and
 * then either inspects a new highlight or lets the player act, until its condition holds. ComeBack
 * restarts the game in the other language and compares gems and cash with the test's own account.
 * The stages of the test build on one another and share the player, the time played and the gem
 * count, so their order is fixed.
 */
#include <gmock/gmock.h>

#include <fstream>
#include <set>

#include "engine/data/record.h"
#include "engine/draw/screen.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/equipment_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/popup_idle_income.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/stations/station_upgrade_tooltip.h"
#include "game/people/customer_tip.h"
#include "game/rewards/popup_crate_open.h"
#include "game/travel/travel_manager.h"
#include "game/travel/tutorial/tutorial_arrow_controller.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"
#include "tests/support/test_shop.h"

namespace {

constexpr double Night = 8 * 3600;
// LookAt goes through them in this order and so leaves the screen at 1280 by 720. PlayFirstShop
// picks by remainder: minute 1 gives 1560, minute 2 gives 1280, minute 3 gives 960.
constexpr Vec2 Shapes[] = {{960, 720}, {1560, 720}, {1280, 720}};

// A new game through taps only. Whatever the tutorial points at for the first time, the player looks at on
// screens of three shapes, and then he quits and comes back, in the other language.
class NewPlayerTest : public GameTest {
protected:
    NewPlayerTest() {
        player.ImprovementsLeft = player.HighestLevel = 1000;
        BootAsNewPlayer();
        // The balance is read first and the counting starts afterwards, so that gems given at the
        // start are not counted twice.
        gems = Game().Gems();
        CountGems();
    }

    static GameState& Game() { return *GameAccess::gameState(); }
    static GrowLocationState& Shop() { return *Game().CurrentLocationState(); }

    void PlayUntil(const std::function<bool()>& holds) {
        while (!holds()) {
            double before = world().Frame().Now;
            Play(0.3);
            HearReports();
            // The condition is asked again after the step, so that the player does not act past
            // the moment the caller waits for. He also rests in a round that looked at a
            // highlight, as the game has just been restarted.
            if (!holds() && !LookAtNewHighlight()) Act();
            // A restart within the round can set the clock back. Going from 40 to 2 then adds
            // nothing, where the plain difference would take away 38.
            played += std::max(0.0, world().Frame().Now - before);
            // The limit of half an hour is for the whole test, since the time is never reset. An
            // exception is thrown because an ASSERT would leave only this method, and the caller
            // would go on with a stage not reached.
            if (played > 1800) throw std::runtime_error("stuck after " + lastReport);
        }
    }

    // At first he does nothing but what he is shown.
    void Act() {
        if (Game().TutorialStepNumber < 5)
            player.FollowTutorial();
        else
            player.Act();
    }

    void PlayFirstShop() {
        for (int minute = 1; minute <= 15; ++minute) {
            // Once the progress is full, the condition holds at the start of each later round.
            // These then play nothing more and only take their picture, change the shape and
            // restart in minutes 4, 8 and 12.
            PlayUntil([&] { return played > minute * 60 || GameStateQuery::NextLevelProgress() >= 1; });
            SavePicture("minute-" + std::to_string(minute));
            screen().SetSize(Shapes[minute % 3]);
            if (minute % 4 == 0) ComeBack();
        }
        ComeBack(Night);
    }

    void TravelWithABreak() {
        auto isOnTheWay = [] { return TravelManager::Instance()->IsTraveling(); };
        PlayUntil(isOnTheWay);
        ComeBack();
        // A journey cut short by quitting must not unlock the next shop, so it has to be begun
        // once more.
        EXPECT_EQ(GameStateQuery::HighestUnlockedLocationNumber(), 0);
        PlayUntil(isOnTheWay);
    }

    // Gives the saved game that a kill would have left while the cards were being turned.
    std::string OpenCrate() {
        std::string before = Belongings();
        PlayUntil([] { return PopupCrateOpen::Instance()->IsVisible(); });
        // The contents belong to the player as soon as the popup shows. Turning the cards only
        // reveals them, so closing it must leave the same belongings.
        std::string granted = Belongings();
        EXPECT_NE(granted, before);
        PlayUntil([] { return bool(PopupCrateOpen::Instance()->CurrentCard); });
        // Taken from the preferences and not from the running state, because only what was written
        // there would survive a kill.
        std::string halfOpen = outside.preferences.GetText(GameStateSaveManager::GameDataPrefsKey);
        PlayUntil([] { return !PopupCrateOpen::Instance()->IsVisible(); });
        EXPECT_EQ(Belongings(), granted);
        return halfOpen;
    }

    void ArriveWithABreak() {
        std::string halfOpen = OpenCrate(), granted = Belongings();
        PlayUntil([] { return Shop().HasSeenOpenPopup && !PopupController::Instance()->IsPopupVisible(); });
        std::string arrival = Game().JSON();
        // The file is written only on request, when the variable is set.
        if (std::getenv("PLANTARO_NEW_ARRIVAL")) std::ofstream(ArrivalFile()) << arrival << "\n";

        // Whether the game was killed amid the cards or after arrival, the crate must be neither
        // lost nor granted again. The arrival comes last, as the rest of the test continues from
        // it.
        for (const std::string& saved : {halfOpen, arrival}) {
            EndGame();
            BootWith(saved, true);
            EXPECT_EQ(Game().CurrentLocationId, "1");
            EXPECT_EQ(Belongings(), granted);
        }
        // The game was booted anew, so gems have to be counted on its new scene.
        CountGems();
    }

    void TakeTheBoost() {
        auto isSuggested = [] { return TutorialArrowController::Instance()->IsShowing(); };
        PlayUntil(isSuggested);
        LookAt("speed-boost");
        // The suggestion has to survive a restart, and so the arrow is awaited a second time.
        ComeBack();
        PlayUntil(isSuggested);
        Tap("HUD/Bottom Bar/Income Boost");
        PlayUntil([&] { return !isSuggested(); });
        EXPECT_GT(GameStateQuery::ActiveSpeedMultiplier(), 1);
    }

    // All that a crate can bring.
    static std::string Belongings() {
        return ToJson(Game().EquipmentInventory) + ToJson(Game().InventoryState) +
               ToJson(Game().ConsumableBoostInventory) + std::to_string(Game().Gems());
    }

    void ComeBack(double secondsAway = 0) {
        isGerman = !isGerman;
        Language::SetSelectedLanguage(isGerman ? "German" : "English");
        Restart(secondsAway);
        CountGems();
        EXPECT_EQ(Game().Gems(), gems);
        // Cash must be what came in less what was spent: starting with 50, earning 200 and
        // spending 180 leaves 70. The tolerance of 1 leaves room for rounding.
        double received = Shop().LocationSetting()->StartingMoney() + Shop().LifeTimeEarning;
        EXPECT_NEAR(Shop().Cash(), received - TestShop::Spent(), 1);
    }

    void LookAt(
        const std::string& name, const std::function<void()>& check = [] {}) {
        for (Vec2 shape : Shapes) {
            screen().SetSize(shape);
            Play(0.6);
            // The picture is taken before the check, so that there is one to look at when the
            // check fails.
            SavePicture(name + "-" + std::to_string(int(shape.x)));
            check();
        }
    }

    bool LookAtNewHighlight() {
        auto highlight = TutorialHighlightController::Instance();
        if (!highlight->Goal()) return false;
        bool isInTooltip =
            StationUnlockTooltip::Instance()->IsShowing() || StationUpgradeTooltip::Instance()->IsShowing();
        // One step can point at a station first and then at a button in its tooltip. The suffix
        // makes these two sights, each inspected once.
        std::string name = lastReport + (isInTooltip ? "-tooltip" : "");
        if (!seen.insert(name).second) return false;
        LookAt(name, [&] {
            // The goal is asked for again in each shape, because it moves with the layout. It has
            // to be both in view and within the opening of the mask.
            EXPECT_TRUE(MainView().World.Contains(*highlight->Goal())) << name;
            EXPECT_TRUE(highlight->IsPositionInsideMask(*highlight->Goal())) << name;
        });
        ComeBack();
        return true;
    }

    // What the tutorial tells the analytics, before the recorder forgets it.
    void HearReports() {
        for (auto& entry : outside.recorder.Entries()) {
            if (entry.time <= heardUntil || entry.service != "engine-analytics" || entry.name != "tutorial")
                continue;
            lastReport = entry.details["step_id"].Text();
            if (!std::ranges::count(reports, lastReport)) reports.push_back(lastReport);
        }
        // Entries up to this time are skipped at the next hearing. The recorder must hold at least
        // one entry here.
        heardUntil = outside.recorder.Entries().back().time;
    }

    // The listeners are tied to the current scene, so this has to be called again after each start
    // of the game.
    void CountGems() {
        GameEvents::OnGemsAdded.Add(&world().Scene(), [this](int amount) { gems += amount; });
        GameEvents::OnGemsRemoved.Add(&world().Scene(), [this](int amount) { gems -= amount; });
    }

    Player player;
    double played = 0;  // seconds
    // The test's own account, kept from the events alone, to hold against the saved state.
    int gems = 0;
    bool isGerman = false;
    std::set<std::string> seen;
    std::vector<std::string> reports;  // each once
    std::string lastReport;
    double heardUntil = 0;
};

}  // namespace

TEST_F(NewPlayerTest, FromTheFirstStationToTheStashOfTheSecondShop) {
    PlayFirstShop();
    TravelWithABreak();
    ArriveWithABreak();
    TakeTheBoost();
    PlayUntil([] { return IsActive("Tutorials/Tips/Popup"); });
    LookAt("tips");
    PlayUntil([] { return IsActive("Popups/Stash Popup/Content/Frame/Body/List/Arrow"); });
    LookAt("stash-scroll");
    PlayUntil([] {
        return Game().HasCompletedCustomerTipsTutorial && !PopupController::Instance()->IsPopupVisible();
    });
    // Other reports may come as well and the order is not checked, but none of these may be
    // missing.
    EXPECT_THAT(reports, testing::IsSupersetOf({"start",
                                                "highlight_station1_unlock",
                                                "station1_unlocked",
                                                "highlight_station1_upgrade",
                                                "station1_upgraded",
                                                "highlight_upgrades",
                                                "highlight_upgrades_item1",
                                                "first_upgrade_purchased",
                                                "show_season_progress",
                                                "highlight_next_level",
                                                "next_level_pressed",
                                                "highlight_speed_boost",
                                                "speed_boost_activated",
                                                "highlight_tip",
                                                "popup_tip",
                                                "collect_tip",
                                                "highlight_stash",
                                                "highlight_strain",
                                                "highlight_unlock",
                                                "stash_item_unlocked"}));

    PlayUntil([] { return bool(world().Find<CustomerTip>()); });  // by his plant, now
    ComeBack(Night);
    WaitUntil([] { return PopupIdleIncome::Instance()->IsVisible(); }, 3);
}
