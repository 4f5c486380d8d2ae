/*
 * Checks what a daily deal slot shows and when it opens. A slot is made from its number alone and
 * finds its row, its deal and its location through the configuration that the fixture sets up.
 */
#include "game/data/state/daily_deal_slot_state.h"
#include "tests/game/ui/screen_test.h"

namespace {

class DealTest : public ScreenTest {
protected:
    DealTest() {
        Configure(R"(,"dailyDealSlots":[{"k":1,"rl":"0"},{"k":2,"rl":"1"}],"dailyDeals":[
            {"k":"gems","rt":1,"cg":0.4},{"k":"few gems","rt":1,"ico":"Icon-Gem"},
            {"k":"boost","rt":3,"rv":"double"},{"k":"lost boost","rt":3,"rv":"triple"},{"k":"card","rt":0}],
            "consumableBoosts":[{"k":"double","i":"icon-boost"}])");
    }
};

}  // namespace

TEST_F(DealTest, ASlotShowsWhatItsDealBringsAndCosts) {
    DailyDealSlotState slot(1);
    EXPECT_FALSE(slot.AssignedOfferIcon());
    EXPECT_EQ(slot.AssignedOfferGemCost(), 0);
    // The icon has three sources: a default for gems, the deal's own "ico", or the boost that "rv"
    // names. "lost boost" names one that isn't configured, so it has no icon.
    for (auto [deal, icon] :
         {std::pair{"gems", "Gem-Offer"}, {"few gems", "Icon-Gem"}, {"boost", "icon-boost"}}) {
        slot.AssignedOffer = deal;
        EXPECT_TRUE(slot.AssignedOfferIcon()) << deal;
        EXPECT_EQ(slot.AssignedOfferIcon(), assetManager()->FindSprite(icon)) << deal;
    }
    for (const char* deal : {"lost boost", "card"}) {
        slot.AssignedOffer = deal;
        EXPECT_FALSE(slot.AssignedOfferIcon()) << deal;
    }

    slot.AssignedOffer = "gems";
    // 5.5 is shown as 6. At 0.4 each, 5.5 or 6 pieces come to 2.2 or 2.4 gems, and the price is
    // rounded up to 3.
    slot.AssignedOfferDropCount = 5.5;
    EXPECT_EQ(slot.AssignedOfferDropInt(), 6);
    EXPECT_EQ(slot.AssignedOfferGemCost(), 3);
}

TEST_F(DealTest, ASlotOpensWithItsLocation) {
    // Called for its effect, as the result is dropped. Slot 1 belongs to location "0", slot 2 to
    // "1", and slot 3 has no row, so it stays closed.
    Here();
    EXPECT_TRUE(DailyDealSlotState(1).IsUnlocked());
    EXPECT_FALSE(DailyDealSlotState(2).IsUnlocked());
    EXPECT_FALSE(DailyDealSlotState(3).IsUnlocked());
    gameState()->FindOrCreateLocationState("1");
    EXPECT_TRUE(DailyDealSlotState(2).IsUnlocked());
}
