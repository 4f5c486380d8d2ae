/*
 * Turns a row drawn from a loot table into an amount and later hands that amount to the player.
 * Assigning keeps the row's pointer along with its id and place; the save holds only the id, the
 * place and the amount, so the row is looked up again when it is first needed. Questions about
 * type and rarity go through that lookup, and a drop whose row can't be found counts as None,
 * which awards nothing.
 */
#include "game/data/state/loot_drop_data.h"

#include "engine/data/enum_names.h"
#include "engine/data/numbers.h"
#include "engine/data/random.h"
#include "game/core/core_extensions.h"
#include "game/core/side_random.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/item_setting.h"
#include "game/data/config/rows/loot_table_entry_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/data/state/loot_drop_controller.h"
#include "game/events/event_manager.h"
#include "game/gear/equipment_inventory_manager.h"

LootDropData::LootDropData(std::string_view lootSource, std::string_view locationIdContext)
    : LootSource(lootSource),
      LocationIdContext(locationIdContext.empty() ? gameState()->CurrentLocationId : locationIdContext) {}

void LootDropData::Assign(Ptr<const LootTableEntrySetting> drawn, std::string_view locationIdContext,
                          bool assignRandomDropValue) {
    // The row must not be null here; AssignFromLootTable checks its draw before it calls this.
    entry = drawn;
    LootTableEntryId = drawn->EntryId;
    LocationIdContext = locationIdContext.empty() ? gameState()->CurrentLocationId : locationIdContext;
    // Without the flag an amount above zero is kept for the new row. Otherwise it goes back to 0
    // first, because the roll is added: an old 5 and a roll of 3 must give 3, not 8.
    if (assignRandomDropValue || DroppedValue <= 0) {
        DroppedValue = 0;
        AssignDroppedValue();
    }
}

void LootDropData::AssignFromLootTable(std::string_view lootTableId, std::string_view locationIdContext,
                                       bool assignRandomDropValue) {
    if (auto drawn = LootDropController::RandomDropFromLootTable(lootTableId, locationIdContext))
        Assign(drawn, locationIdContext, assignRandomDropValue);
}

// The two ends come up half as often as what lies between.
void LootDropData::AssignDroppedValue() {
    // Asking for the type also fills `entry`, which the roll below reads.
    if (LootDropType() == LootDropTypes::None) return;
    // For 1 to 3, rolls below 1.5 give 1 and rolls above 2.5 give 3, a quarter of the range each,
    // while 2 gets the middle half.
    DroppedValue +=
        RoundHalfToEven(SideRandom().Real(double(entry->QuantityMinInt()), double(entry->QuantityMaxInt())));
}

Ptr<const LootTableEntrySetting> LootDropData::LootEntry() {
    // A failed lookup isn't remembered, so the next call tries again.
    if (!entry) entry = LootDropController::FindEntry(LootTableEntryId, LocationIdContext);
    return entry;
}

LootDropTypes LootDropData::LootDropType() { return LootEntry() ? entry->DropType() : LootDropTypes::None; }

RarityLevels LootDropData::Rarity() { return LootEntry() ? entry->CardRarity() : RarityLevels::Common; }

int LootDropData::DroppedValueCeil() const { return WholePart(std::ceil(float(DroppedValue))); }
int LootDropData::DroppedValueFloor() const { return WholePart(std::floor(float(DroppedValue))); }

std::string LootDropData::LootDropItemId() {
    if (LootDropType() != LootDropTypes::EquipmentCard) return {};
    return gameSettingsManager()->FindItem(entry->ItemValue)->Source;
}

std::string LootDropData::ToString() {
    return "[LootDropData: DropType=" + EnumName(LootDropType()) +
           ", DropAmount=" + CoreExtensions::Readable(DroppedValue) + "]";
}

void LootDropData::Award() {
    // Fractions are rounded up in the player's favour: 2.2 gives 3.
    int amount = DroppedValueCeil();
    GameState& game = *gameState();
    switch (LootDropType()) {
        case LootDropTypes::Gems:
            game.AddGems(amount, false);
            break;
        case LootDropTypes::Cash:
            // Cash keeps its fraction and goes to the location where the player is now, not to
            // LocationIdContext.
            game.CurrentLocationState()->AddCash(DroppedValue);
            break;
        case LootDropTypes::Buds:
        case LootDropTypes::EventToMainTokins:
            game.AddTokinsAtLocation(amount, LocationIdContext, LootSource);
            break;
        case LootDropTypes::SkillPoints:
            game.AddSkillPointsAtLocation(amount, LocationIdContext, LootSource);
            break;
        case LootDropTypes::ConsumableBoost:
            InventoryManager::AddItem(entry->ItemValue, amount);
            break;
        case LootDropTypes::Crate:
            // A crate is an inventory item with a prefixed key: "gold" becomes "chest-gold".
            InventoryManager::AddItem("chest-" + entry->ItemValue, amount);
            break;
        case LootDropTypes::EquipmentCard:
            AwardGear(amount);
            break;
        // A drop whose row is gone from the configuration ends up here too.
        case LootDropTypes::None:
        case LootDropTypes::StrainCard:
            break;
    }
}

// Gear goes to the place it was won for, or to the main game once that event is over.
void LootDropData::AwardGear(int amount) {
    auto item = gameSettingsManager()->FindItem(entry->ItemValue);
    // Only an event can be over: its id is still known as one, but the player has no state for it.
    bool isOver =
        EventManager::IsEventId(LocationIdContext) && !gameState()->FindEventState(LocationIdContext);
    std::string_view place = isOver ? std::string_view("1") : LocationIdContext;
    AwardedEquipmentState =
        Shared(EquipmentInventoryManager::AddItem(item->Source, item->Rarity, amount, place));
}
