/*
 * Checks what happens to gear that is owned, worn, merged and sorted. The fixture configures four
 * pieces and writes each game event it hears as a word into `told`, so a test can compare both
 * which events came and in what order. Most steps go through the static inventory manager, whose
 * state belongs to the running game.
 */
#include "game/app/analytics_manager.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/state/event_state.h"
#include "game/gear/active_equipment_manager.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/gear/gear_kinds.h"
#include "tests/game/data/state/player_test.h"

namespace {

using Gear = EquipmentInventoryManager;

class GearTest : public PlayerTest {
protected:
    GearTest() {
        Make("Analytics").Add<AnalyticsManager>();
        Configure(R"(,"equipment":[{"k":"cap","t":0,"m1":"SellValue"},{"k":"boots","t":2,"m1":"MoveSpeed"},
            {"k":"wand","t":1,"m1":"SellValue"},{"k":"leaf","t":3,"m1":"SellValue"}],
            "equipLevels":[{"k":"cap","r":0,"m1":0.25},{"k":"cap","r":1,"m1":1.5},{"k":"boots","r":0,"m1":1.1},
            {"k":"wand","r":0,"m1":0.2},{"k":"leaf","r":0,"m1":9}])");
        Begin();
        // The listeners are added after Begin, so nothing that the start itself triggers ends up
        // in `told`.
        GameEvents::OnWalkSpeedChanged.Add(&witness, [this] { told += "speed "; });
        GameEvents::OnEquippedItemChange.Add(&witness, [this] { told += "worn "; });
        GameEvents::OnMainCharacterAppearanceChange.Add(&witness, [this] { told += "look "; });
        GameEvents::OnEquipmentInventoryChange.Add(&witness, [this] { told += "owned "; });
    }

    EquipmentState& Own(std::string_view key, RarityLevels rarity = RarityLevels::Common) {
        return *Gear::AddItem(key, rarity, 1);
    }
    float SellValue() {
        return ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::SellValue);
    }
    // Hands out the words and empties the record, so each check sees only what happened since the
    // last one.
    std::string Told() { return std::exchange(told, ""); }

    Object& witness = Make("Witness");
    std::string told;
};

}  // namespace

TEST_F(GearTest, PuttingOnAndTakingOffIsTold) {
    EquipmentState& boots = Own("boots");
    // Drops the words that came from getting the boots.
    Told();
    Gear::EquipItem(boots);
    // The boots carry MoveSpeed, hence the word for speed ahead of the other two.
    EXPECT_EQ(Told(), "speed worn look ");
    EXPECT_EQ(Gear::EquippedItemStateForSlot(EquipmentType::Clothing), &boots);
    Gear::UnequipSlot(EquipmentType::Hat);
    // The hat slot was empty already, and a change of nothing isn't told.
    EXPECT_EQ(Told(), "");
    Gear::RemoveItem(boots);
    // Removing a worn piece takes it off first, so the words for wearing come before the one for
    // owning.
    EXPECT_EQ(Told(), "worn look owned ");
    EXPECT_TRUE(Gear::GetInventory().empty());

    // What the configuration no longer knows has no place of its own.
    EquipmentState unknown;
    Gear::EquipItem(unknown);
    EXPECT_EQ(Told(), "");
}

TEST_F(GearTest, WornValuesMultiplyAndStrainsDoNotCount) {
    // With nothing worn the answer is 0 and not 1, so it can't be used as a factor unchecked.
    EXPECT_EQ(SellValue(), 0);
    Gear::EquipItem(Own("cap"));
    // A value below 1 works as a cut: 0.25 leaves 1 - 0.25 = 0.75.
    EXPECT_FLOAT_EQ(SellValue(), 0.75f);
    Gear::EquipItem(Own("cap", RarityLevels::Rare));
    Gear::EquipItem(Own("wand"));
    Gear::EquipItem(Own("leaf"));
    // The rare cap takes the place of the common one. Its 1.5 counts as it is and the wand's 0.2
    // leaves 0.8, so 1.5 * 0.8 = 1.2. The leaf's 9 would show at once if strains counted.
    EXPECT_FLOAT_EQ(SellValue(), 1.2f);
}

TEST_F(GearTest, NewGearIsMarkedUntilItWasSeenOrWorn) {
    Own("leaf");
    // A strain isn't marked as new, unlike the cap that follows.
    EXPECT_FALSE(Gear::HasUnviewedEquipment());
    EquipmentState& cap = Own("cap");
    EXPECT_TRUE(Gear::HasUnviewedEquipment());
    Gear::EquipItem(cap);
    EXPECT_FALSE(Gear::HasUnviewedEquipment());
    Gear::UnequipSlot(EquipmentType::Hat);
    Gear::TrackEquipmentAsSeen("cap", RarityLevels::Common);
    EXPECT_TRUE(Gear::HasSeenEquipment("cap", RarityLevels::Common));
    EXPECT_FALSE(Gear::HasUnviewedEquipment());
    EXPECT_FALSE(Gear::HasEquipmentToLevelUp());
    // Together with the first cap this makes three of one key and rarity, enough to merge. They
    // remain three separate pieces in the slot rather than one with a count.
    Gear::AddItem("cap", RarityLevels::Common, 2);
    EXPECT_TRUE(Gear::HasEquipmentToLevelUp());
    EXPECT_EQ(Gear::BySlot(EquipmentType::Hat).size(), 3u);
}

TEST_F(GearTest, ThreeLegendaryPiecesCallNobodyToMerge) {
    // Three would be enough at a lower rarity, but there is none above Legendary to merge into.
    EquipmentState& cap = *Gear::AddItem("cap", RarityLevels::Legendary, 3);
    EXPECT_FALSE(Gear::HasEquipmentToLevelUp());
    EXPECT_FALSE(GearKinds().CanLevel(cap));
}

TEST_F(GearTest, ListsBeginWithTheRarestAndThenWithWhatCanBeMerged) {
    for (auto key : {"wand", "cap", "wand", "boots", "wand"}) Own(key);
    Own("cap", RarityLevels::Rare);
    std::vector<Shared<EquipmentState>> pieces = Gear::GetInventory();
    GearKinds().Sort(pieces);
    std::string keys;
    for (auto& piece : pieces) keys += piece->Key + " ";
    // The rare cap leads. Among the common pieces the three wands can be merged and so come before
    // the single boots and cap.
    EXPECT_EQ(keys, "cap wand wand wand boots cap ");
    // The wands are alike in key and rarity, so their instance ids decide, which keeps the list
    // from jumping between two sorts.
    EXPECT_TRUE(std::ranges::is_sorted(std::span(pieces).subspan(1, 3), {}, &EquipmentState::InstanceId));
}
