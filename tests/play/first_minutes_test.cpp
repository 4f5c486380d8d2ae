#include "game/data/config/game_settings_manager.h"
#include "game/data/config/level_balance_settings.h"
#include "game/data/config/product_station_setting.h"
#include "game/data/config/upgrades_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/location_scene.h"
#include "game/location/station_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"

namespace {

class FirstMinutesTest : public GameTest {
protected:
    FirstMinutesTest() { Start(); }

    void Start() {
        Boot();
        Play(1);
        earned = Shop().Cash() + Spent();
        GameEvents::OnCashAdded.Add(&world().Lasting(),
                                    [this](const std::string&, double amount) { earned += amount; });
    }
    static GrowLocationState& Shop() { return *GameAccess::gameState()->CurrentLocationState(); }
    // For everything that was bought by now.
    static double Spent() {
        double spent = 0;
        auto balance = GameAccess::gameSettingsManager()->CurrentLocationBalanceSetting();
        for (auto& upgrade : balance->Upgrades)
            if (Shop().FindOrCreateUpgradeState(upgrade->Key)->Unlocked) spent += std::floor(upgrade->Cost());
        for (auto& row : balance->ProductStations) {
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
    player.PlayFor(450);
    EXPECT_GE(LocationScene::Instance()->AllStations()[0]->CurrentLevel(), 5);
    EXPECT_TRUE(Shop().FindUpgradeState("1")->Unlocked);
    EXPECT_NEAR(Shop().Cash(), earned - Spent(), 0.01);
    world().Quit();
    double cash = Shop().Cash();
    EndGame();
    Start();
    EXPECT_NEAR(Shop().Cash(), cash, 100);
    player.PlayFor(450);
    for (auto& station : LocationScene::Instance()->AllStations()) EXPECT_TRUE(station->IsUnlocked());
    EXPECT_NEAR(Shop().Cash(), earned - Spent(), 0.01);
}
