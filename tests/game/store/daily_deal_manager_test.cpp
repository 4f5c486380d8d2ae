/*
 * Draws daily deals for two slots from small made-up deal lists and compares the results with what
 * the rules allow. Offer configures and starts a game; a test then rotates, renews or repairs the
 * slots and reads their state. Where the outcome is random, many draws are collected in a set, so
 * that both a forbidden and a missing result fail.
 */
#include "game/store/daily_deal_manager.h"

#include "game/data/state/daily_deal_slot_state.h"
#include "tests/game/data/state/player_test.h"

namespace {

// The game begins on a Tuesday.
class DailyDealManagerTest : public PlayerTest {
protected:
    void Offer(const std::string& deals, const std::string& defaults = "") {
        Configure(R"(,"dailyDealSlots":[{"k":1,"rl":"0"},{"k":2,"rl":"0"}],"dailyDeals":[)" + deals + "]",
                  defaults);
        Begin();
        Here();
    }
    // What the two slots hold over many days, as "first+second".
    static std::set<std::string> Draws() {
        std::set<std::string> draws;
        for (int day = 0; day < 60; ++day) {
            DailyDealManager::RotateDailyDeals();
            auto slots = DailyDealManager::GetSlotStateList();
            draws.insert(std::string(slots[0]->AssignedOffer) + "+" + slots[1]->AssignedOffer);
        }
        return draws;
    }
};

}  // namespace

TEST_F(DailyDealManagerTest, ADealStandsOnlyWhereAndWhenItMay) {
    // By case: with ms 1 a deal fills one slot at most, and without ms it does not appear. A
    // weight for one slot only keeps a deal there. With fs 2 it stands only in slot 2. A deal
    // whose ed names today takes the first slot even against weights of 9, but one that names
    // another day can still be drawn. With mx 0, or as a starter deal for this player, it stays
    // out.
    const std::pair<const char*, std::set<std::string>> cases[] = {
        {R"({"k":"a","ms":1,"w1":1,"w2":1},{"k":"b","ms":1,"w1":1,"w2":1},{"k":"never","w1":9})",
         {"a+b", "b+a"}},
        {R"({"k":"a","ms":2,"w1":1},{"k":"b","ms":2,"w2":1})", {"a+b"}},
        {R"({"k":"a","ms":2,"fs":2})", {"+a"}},
        {R"({"k":"a","ms":2,"w1":9,"w2":9},{"k":"b","ms":1,"ed":"Monday, Tuesday"})", {"b+a"}},
        {R"({"k":"a","ms":2,"ed":"Sunday"})", {"a+a"}},
        {R"({"k":"a","ms":2,"mx":"0"},{"k":"starter","ms":2})", {"+"}},
    };
    for (auto& [deals, draws] : cases) {
        Offer(deals);
        EXPECT_EQ(Draws(), draws) << deals;
    }
}

TEST_F(DailyDealManagerTest, ANewPlayerInHisSecondShopGetsOnlyStarterDeals) {
    Offer(R"({"k":"a","ms":2},{"k":"starter","ms":1})", R"(,"dailyDealStarterDays":3)");
    gameState()->FindOrCreateLocationState("1");
    gameState()->InstallVersion = "2.75";
    // Two days old is within the three starter days, and ms 1 leaves the second slot empty. One
    // day more makes it three, and the ordinary deal fills both slots.
    gameState()->InstallTimestamp = TimeManager::Time() - 2 * 86400;
    EXPECT_EQ(Draws(), std::set<std::string>{"starter+"});
    gameState()->InstallTimestamp -= 86400;
    EXPECT_EQ(Draws(), std::set<std::string>{"a+a"});
}

TEST_F(DailyDealManagerTest, WhoPaysSeesOtherDealsAndKeepsHisGift) {
    Offer(R"({"k":"gift","fs":1,"ms":1,"w1":1,"qm":1,"qx":9},{"k":"a","cg":5,"ms":1,"w2":9},
             {"k":"b","cg":5,"ms":1,"w2":9})");
    DailyDealManager::RotateDailyDeals();
    auto slots = DailyDealManager::GetSlotStateList();
    // One more than the gift's qx of 9, so a fresh draw could not produce it and any change would
    // be seen.
    slots[0]->AssignedOfferDropCount = 10;
    // Two equal deals would often repeat by chance; twenty changes in a row show that the old one
    // is left out.
    for (int time = 0; time < 20; ++time) {
        std::string old = slots[1]->AssignedOffer;
        DailyDealManager::RenewDailyDeals();
        EXPECT_NE(slots[1]->AssignedOffer, old);
        EXPECT_EQ(slots[0]->AssignedOfferDropCount, 10);
    }
    // Once taken, the gift is drawn anew as well, with a quantity of at most 9.
    slots[0]->HasPurchased = true;
    DailyDealManager::RenewDailyDeals();
    EXPECT_FALSE(slots[0]->HasPurchased);
    EXPECT_LT(slots[0]->AssignedOfferDropCount, 10);
}

TEST_F(DailyDealManagerTest, QuantitiesAreRoundedUpAndALostDealIsReplaced) {
    Offer(R"({"k":"a","ms":2,"qm":3,"qx":10,"rtn":5})");
    auto slot = gameState()->FindDailyDealSlot(1);
    std::set<double> quantities;
    for (int draw = 0; draw < 60; ++draw) {
        // No deal has this key, so the slot counts as invalid and gets a new draw each time.
        slot->AssignedOffer = "gone";
        DailyDealManager::ReAssignInvalidDailyDeals();
        ASSERT_EQ(slot->AssignedOffer, "a");
        quantities.insert(slot->AssignedOfferDropCount);
    }
    // Quantities from 3 to 10 go up to the next multiple of 5: 3 becomes 5 and 6 becomes 10.
    EXPECT_EQ(quantities, (std::set<double>{5, 10}));
}
