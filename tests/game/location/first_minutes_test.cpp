/*
 * Starts the real game, lets a simple player tap through it for a while, then closes and reopens
 * it to see that progress was kept. The bookkeeping runs beside the game: money that came in is
 * summed from events, money spent is worked out from station levels, and the difference must match
 * the cash in the shop.
 */
#include "engine/ui/button.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/level_balance_settings.h"
#include "game/data/config/product_station_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/customer_tip.h"
#include "game/location/location_scene.h"
#include "game/location/station_controller.h"
#include "game/location/station_unlock_tooltip.h"
#include "game/location/station_upgrade_button.h"
#include "game/location/station_upgrade_tooltip.h"
#include "game/location/upgrade_delivery_crate.h"
#include "tests/game/game_test.h"
#include "tests/game/location/finger.h"

namespace {

// Plays the shipped game by what there is to see, with nothing but taps.
class Player {
public:
    // Each turn runs 20 frames of 0.05 seconds, one second in all, and then acts once. The time is
    // checked only between turns, so play can run somewhat over.
    void PlayFor(double seconds) {
        for (double end = world().Frame().Now + seconds; world().Frame().Now < end;) {
            for (int i = 0; i < 20; ++i) PlayFrame(0.05);
            Act();
        }
    }

private:
    // Does one thing per turn and returns, because a tap may change what is there. Crates come
    // first, then tips, then the first station that shows a badge.
    void Act() {
        if (auto crate = world().Find<UpgradeDeliveryCrate>()) return finger.Tap(Above(*crate, 50));
        if (auto tip = world().Find<CustomerTip>()) return finger.Tap(Above(*tip, 20));
        for (auto& station : LocationScene::Instance()->AllStations())
            if (station->BadgeRoot->ActiveInTree())
                return station->IsUnlocked() ? Upgrade(*station) : Open(*station);
    }

    // The order matters: the second tap aims at the button of the tooltip that belongs to the
    // station tapped first.
    void Open(StationController& station) {
        finger.Tap(Above(station, 40));
        finger.Tap(MiddleOf(StationUnlockTooltip::Instance()->UnlockButton->object()));
    }
    void Upgrade(StationController& station) {
        finger.Tap(Above(station, 40));
        finger.Hold(MiddleOf(StationUpgradeTooltip::Instance()->Button()->object()), 0.8);
        finger.Tap({0, -420});
    }

    static Vec2 Above(const BaseComponent& thing, float y) {
        return thing.object().Position().XY() + Vec2{0, y};
    }
    static Vec2 MiddleOf(const Object& element) { return element.rect().WorldBox().Centre(); }

    Finger finger;
};

class FirstMinutesTest : public GameTest {
protected:
    FirstMinutesTest() { Start(); }

    void Start() {
        StartGame();
        while (!LocationScene::Instance()) Play(0.1);
        Play(1);
        // The opening balance and past purchases count as earned, so the sum is right for both a
        // new and a resumed game. It is taken just before listening begins, or income from the
        // first second would be missed or counted twice.
        earned = Shop().Cash() + Spent();
        GameEvents::OnCashAdded.Add(&world().Lasting(),
                                    [this](const std::string&, double amount) { earned += amount; });
    }
    static GrowLocationState& Shop() { return *GameAccess::gameState()->CurrentLocationState(); }
    // For everything that was bought by now.
    static double Spent() {
        // Works the total out from levels alone. A station at level 3 adds its unlock cost and the
        // prices of the steps from 1 to 2 and from 2 to 3, each rounded down; one at level 0 adds
        // nothing.
        double spent = 0;
        for (auto& row :
             GameAccess::gameSettingsManager()->CurrentLocationBalanceSetting()->ProductStations) {
            // A separate state is walked up through the levels to ask for prices, which leaves the
            // shop's own level untouched.
            ProductStationState bought(row->StationId);
            int level = Shop().FindOrCreateProductStationState(*row).Level;
            if (level > 0) spent += row->UnlockCost;
            for (bought.Level = 1; bought.Level < level; ++bought.Level)
                spent += std::floor(bought.GetUpgradePriceForNextLevels(1));
        }
        return spent;
    }

    Player player;
    double earned = 0;  // since the shop was first opened
};

}  // namespace

TEST_F(FirstMinutesTest, ANewPlayerEarnsBuildsAndFindsItAllAgain) {
    player.PlayFor(150);
    EXPECT_GE(LocationScene::Instance()->AllStations()[0]->CurrentLevel(), 5);
    EXPECT_NEAR(Shop().Cash(), earned - Spent(), 0.01);
    world().Quit();
    // Cash is read after Quit and before EndGame, while the old state can still be reached.
    double cash = Shop().Cash();
    EndGame();
    Start();
    // The game has already run for a moment since it was reopened, so the cash need only be close.
    EXPECT_NEAR(Shop().Cash(), cash, 100);
    player.PlayFor(150);
    EXPECT_TRUE(LocationScene::Instance()->AllStations()[1]->IsUnlocked());
    EXPECT_NEAR(Shop().Cash(), earned - Spent(), 0.01);
}
