/*
 * Checks that the shipped gear tables fit together: names lead to equipment rows, each rating and
 * waiting time finds its row, and each piece has a template and a setting for four rarities.
 */
#include "engine/object/layouts.h"
#include "game/game.h"
#include "tests/game/data/config/content_test.h"

TEST_F(ContentTest, EveryNameInGearIsKnown) {
    ExpectRowsExist({
        {"items.s", "equipment.k"},
        {"equipLevels.k", "equipment.k"},
        {"consultants.hk", "equipment.k"},
        {"consultants.ck", "equipment.k"},
        {"consultants.tk", "equipment.k"},
        {"startingStrain", "equipment.k"},
    });
}

TEST_F(ContentTest, EveryPowerSlotAndWaitHasItsRow) {
    for (int power = 1; power <= 24; ++power)
        EXPECT_EQ(
            std::ranges::count(shipped.ConsultantRarities, power, &ConsultantRaritySetting::PowerRating), 1)
            << power;
    // Steps of 59 seconds try 1465 waits up to a whole day instead of all 86400. The first gap
    // ends the test, so one hole doesn't fill the log.
    for (int seconds = 1; seconds <= 86400; seconds += 59)
        ASSERT_TRUE(settings.FindTimeSkipCostBySeconds(seconds)) << seconds;
    for (auto slot : {EquipmentType::Hat, EquipmentType::Clothing, EquipmentType::Tool})
        EXPECT_TRUE(settings.FindRandomEquipment(slot)) << EnumName(slot);
}

TEST_F(ContentTest, EveryPieceHasItsTemplateAndFourRarities) {
    using enum RarityLevels;
    // Templates are looked up by name, so the assets must be made known first.
    MakeAssetsKnown();
    for (const EquipmentSetting& piece : shipped.Equipment) {
        EXPECT_TRUE(layouts().HasTemplate(piece.PrefabName)) << piece.Key;
        for (auto rarity : {Common, Rare, Epic, Legendary})
            EXPECT_TRUE(settings.FindEquipmentLevelSetting(piece.Key, rarity))
                << piece.Key << " " << EnumName(rarity);
    }
}
