/*
 * Follows a new player through two sittings of 450 seconds in the first shop, with the game closed
 * and started again between them. Start boots the game and opens a ledger from cash and spending,
 * to which each payment is added; the cash must match it after each sitting.
 */
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/location_scene.h"
#include "game/location/stations/station_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/player.h"
#include "tests/support/test_shop.h"

namespace {

class FirstMinutesTest : public GameTest {
protected:
    FirstMinutesTest() { Start(); }

    void Start() {
        BootAsNewPlayer();
        Play(1);
        earned = Shop().Cash() + TestShop::Spent();
        GameEvents::OnCashAdded.Add(&world().Scene(),
                                    [this](const std::string&, double amount) { earned += amount; });
    }
    static GrowLocationState& Shop() { return *GameAccess::gameState()->CurrentLocationState(); }

    Player player;
    double earned = 0;  // since the shop was first opened
};

}  // namespace

TEST_F(FirstMinutesTest, ANewPlayerEarnsBuildsAndFindsItAllAgain) {
    player.PlayFor(450);
    EXPECT_GE(LocationScene::Instance()->AllStations()[0]->CurrentLevel(), 5);
    EXPECT_TRUE(Shop().FindUpgradeState("1")->Unlocked);
    EXPECT_NEAR(Shop().Cash(), earned - TestShop::Spent(), 0.01);
    world().Quit();
    // Read after quitting, so it is the amount that the next start should find.
    double cash = Shop().Cash();
    EndGame();
    Start();
    // The second after booting can already bring sales, hence the wide margin.
    EXPECT_NEAR(Shop().Cash(), cash, 100);
    player.PlayFor(450);
    for (auto& station : LocationScene::Instance()->AllStations()) EXPECT_TRUE(station->IsUnlocked());
    EXPECT_NEAR(Shop().Cash(), earned - TestShop::Spent(), 0.01);
}
