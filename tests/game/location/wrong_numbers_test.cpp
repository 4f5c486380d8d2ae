/*
 * Feeds the running shop balance data and staff counts that make no sense, and checks that it
 * keeps its levels, caps its staff, reports the trouble and goes on earning. Most tests edit the
 * built-in balance text with a regular expression and hand it to the balance manager while the
 * shop is open.
 */
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/head_count.h"
#include "game/data/config/loading/level_balance_manager.h"
#include "game/location/location_scene.h"
#include "game/location/stations/station_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/test_shop.h"

#include <regex>

namespace {

// The first shop, with numbers that no designer meant.
class WrongNumbersTest : public GameTest {
protected:
    // The built-in balance set arrives anew, with changes.
    void Receive(const std::string& pattern, const std::string& replacement) {
        // Starts from the built-in text each time, so changes do not add up. A pattern that
        // matches nothing, as in Receive("nothing", ""), therefore brings the original numbers
        // back.
        std::string text = *outside.texts.Load("Balance-Sets/counter");
        LevelBalanceManager::Instance()->SaveBalance(
            "counter", std::regex_replace(text, std::regex(pattern), replacement), "");
        Play(1);
    }
    void ApplyFirstUpgrade() {
        auto key = GameAccess::gameSettingsManager()->CurrentLocationBalanceSetting()->Upgrades.front()->Key;
        shop.Location().FindOrCreateUpgradeState(key)->ApplyUpgrade();
    }

    TestShop shop;
};

}  // namespace

TEST_F(WrongNumbersTest, StationsWithOtherNumbersKeepTheirLevels) {
    shop.Unlock(1);
    shop.Scene().AllStations()[0]->productStationState()->AddLevels(4);
    // The first pass puts a 7 before each number, so that 3 would become 73; the second replaces
    // the text with itself and restores the numbers. Level 5 is the one unlocked level plus the
    // four added.
    for (const char* number : {R"("sid":7)", R"("sid":)"}) {
        Receive(R"("sid":)", number);
        auto station = shop.Scene().AllStations()[0]->productStationState();
        EXPECT_EQ(station->Level, 5);
        EXPECT_GT(station->Production(), 0);
    }
}

TEST_F(WrongNumbersTest, TheShopRunsWithStaffThatItCannotHold) {
    shop.Unlock(1);
    shop.Location().NumWorkers = std::numeric_limits<int>::max();
    shop.Location().NumChefs = 2;
    Restart();
    EXPECT_EQ(TakeErrors().size(), 1u);
    EXPECT_EQ(shop.Location().NumWorkers, HeadCount::Staff(1000));
    EXPECT_EQ(shop.Location().NumChefs, 2);
    double cash = shop.Location().Cash();
    Play(30);
    EXPECT_GT(shop.Location().Cash(), cash);
}

TEST_F(WrongNumbersTest, AnUpgradeHiresNoMoreThanTheShopHolds) {
    // Either field is replaced by the pair of both, so type and value are overwritten wherever
    // they stand. The value is the largest 32-bit int.
    Receive(R"("uType":\d+|"value":[\d.]+)", R"("uType":4,"value":2147483647)");
    ApplyFirstUpgrade();
    EXPECT_EQ(shop.Location().NumWorkers, HeadCount::Staff(1000));
}

TEST_F(WrongNumbersTest, AnUnknownUpgradeIsReported) {
    Receive(R"("uType":\d+)", R"("uType":99)");
    ApplyFirstUpgrade();
    EXPECT_EQ(std::ranges::count(outside.recorder.Entries(), "non-fatal", &Recorder::Entry::name), 1);
}

TEST_F(WrongNumbersTest, StaffWhoGotEndlessWorkFinishItWhenTheBalanceIsMended) {
    shop.Unlock(1);
    Receive(R"("d":[\d.]+)", R"("d":1e9)");
    Play(30);
    double cash = shop.Location().Cash();
    // Work begun under the huge number must not keep the staff busy now: ten seconds have to be
    // enough for new income.
    Receive("nothing", "");
    Play(10);
    EXPECT_GT(shop.Location().Cash(), cash);
}

TEST_F(WrongNumbersTest, IncomeIsMeasuredOnceThePricesHaveCome) {
    shop.Unlock(1);
    // Renaming the key leaves the stations without that number while cash is already being added.
    Receive(R"("bv":)", R"("later":)");
    shop.Location().AddCash(1);
    Receive("nothing", "");
    Play(40);
    EXPECT_GT(shop.Location().ProfitPerSecond(), 0);
}

TEST_F(WrongNumbersTest, TheCapOnOneSaleIsKnownBeforeTheFirst) {
    shop.Unlock(1);
    Restart();
    // Too short for income to build up, so the cap must come from the station's production and not
    // from a sale.
    Play(0.1);
    ASSERT_TRUE(shop.Location().MeasuredIncome);
    EXPECT_EQ(shop.Location().MeasuredIncome->MaxCashDelta,
              10 * shop.Scene().AllStations()[0]->productStationState()->Production());
}
