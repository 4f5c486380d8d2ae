/*
 * Checks how consultants are made from a power rating, named and offered, and what a reroll costs,
 * using a configuration small enough to foresee each result.
 */
#include "game/data/state/consultant_state.h"
#include "game/gear/consultant_generator.h"
#include "game/gear/consultant_manager.h"
#include "game/gear/generated_consultant_settings.h"
#include "tests/game/data/state/player_test.h"

namespace {

using enum RarityLevels;

class ConsultantsTest : public PlayerTest {
protected:
    ConsultantsTest() {
        // Only ratings 1, 2 and 9 have rows, and each slot has a single piece, so just the
        // rarities are left to chance.
        Configure(R"(,"equipment":[{"k":"cap","t":0,"adj":"Sporty"},{"k":"wand","t":1,"adj":"Magic"},
            {"k":"coat","t":2,"adj":"Warm"}],"consultantNames":[{"n":"Kim"}],
            "consultants":[{"k":"rosa","n":"Rosa","hk":"cap"}],
            "consultantsRarity":[{"pl":1,"s1":"None"},{"pl":2,"s1":"Rare"},{"pl":9,"s1":"Common","s2":"Rare","s3":"Epic"}])",
                  R"(,"consultantRerollBaseGemCost":10,"consultantRerollMaxGemCost":80)");
        Begin();
    }
};

}  // namespace

TEST_F(ConsultantsTest, ARatingWithoutARowTakesTheNearestLowerAndNobodyComesWithoutGear) {
    // Rating 8 falls back to row 2, whose only rarity is Rare, and not up to row 9.
    EXPECT_EQ(ConsultantGenerator::GenerateFrom({.HatKey = "cap"}, 8)->HatItemState->Rarity, Rare);
    // Rating 24 takes row 9, which deals Common, Rare and Epic to the three slots in an unknown
    // order. The map finds the Epic piece, whose adjective the name must carry.
    auto random = ConsultantGenerator::GenerateRandom(24);
    std::map<RarityLevels, std::string> gear;
    for (auto& item : {random->HatItemState, random->ClothingItemState, random->ToolItemState})
        gear[item->Rarity] = item->Setting()->Adjective + " Kim";
    EXPECT_EQ(gear.size(), 3u);
    EXPECT_EQ(random->DisplayName, gear[Epic]);
    ConsultantManager::RefreshConsultantOffers();
    ASSERT_EQ(ConsultantManager::ActiveConsultantOffers().size(), 1u);
    EXPECT_EQ(ConsultantManager::ActiveConsultantOffers()[0]->DisplayName, "Rosa");
}

TEST_F(ConsultantsTest, ARerollCostsTwiceTheLastUpToTheLimit) {
    // The price is 10 doubled for each draw: 10, 20, then 80 after three. A fourth would make 160
    // and stays at 80, and INT_MAX shows that the limit also holds where plain doubling would
    // overflow.
    for (auto [draws, cost] : {std::pair{0, 10}, {1, 20}, {3, 80}, {4, 80}, {INT_MAX, 80}}) {
        gameState()->ConsultantRerollCount = draws;
        EXPECT_EQ(ConsultantManager::RerollGemCost(), cost) << draws;
    }
}
