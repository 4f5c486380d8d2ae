/*
 * Opens loot boxes: Assign goes through a box's entries, draws rows by weight and gathers them in
 * DropsAvailable, where repeated rows share one drop. The other lookups filter a table by what the
 * player owns, or find a row by its id. Location card events have tables of their own, and other
 * locations use the general ones. Rows are handed out as pointers into the configuration, so they
 * must not outlive it.
 */
#include "game/data/state/loot_drop_controller.h"

#include "game/core/orvantis_list_extensions.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/gear/equipment_inventory_manager.h"

namespace {

// From one entry of a box; more are a mistake in its document.
constexpr int mostDraws = 100'000;

const std::vector<LootTableEntrySetting>& AllRows(std::string_view locationId) {
    auto settings = GameAccess::gameSettingsManager();
    if (!EventManager::IsLocationCardEvent(locationId)) return settings->Settings().LootTables;
    // A location card event must have both its row and a balance by the time this is called.
    return settings->FindEvent(locationId)->BalanceSettings()->EventLootTables;
}

Ptr<const LootTableEntrySetting> DrawByWeight(const Rows<LootTableEntrySetting>& table) {
    return OrvantisListExtensions::WeightedRandom(table, &LootTableEntrySetting::Weight);
}

// So many different rows of a table, drawn by weight.
Rows<LootTableEntrySetting> DrawDistinct(Rows<LootTableEntrySetting> table, int count) {
    Rows<LootTableEntrySetting> drawn;
    // A count above the table's size simply returns all its rows.
    while (int(drawn.size()) < count && !table.empty()) {
        const LootTableEntrySetting* row = DrawByWeight(table);
        // When the weighted draw picks nothing, the last row is taken, so each turn still removes
        // a row and the loop ends.
        if (!row) row = table.back();
        std::erase(table, row);
        drawn.push_back(row);
    }
    return drawn;
}

}  // namespace

LootDropController LootDropController::ForLootBox(const ::LootBoxSetting& lootBox,
                                                  std::string_view locationIdContext) {
    LootDropController controller;
    controller.Assign(lootBox, locationIdContext);
    return controller;
}

void LootDropController::Assign(const ::LootBoxSetting& boxSetting, std::string_view locationIdContext) {
    // Works on its own copy, since the loop below writes the location into the entries.
    LootBoxSetting = boxSetting;
    LocationIdContext = locationIdContext;
    // Lets the same controller be assigned again without keeping the drops of the box before.
    DropsAvailable.clear();
    for (auto& boxEntry : LootBoxSetting.BoxEntries) {
        int count = std::min(GlobalRandom().Whole(boxEntry.QuantityMin, boxEntry.QuantityMax), mostDraws);
        boxEntry.TargetLocationId = locationIdContext;
        auto table = boxEntry.LootTable();
        // Narrows the table once, before the draws. A limit of 2 with a quantity of 5 still makes
        // five draws, but from the same two rows. A table of one row has nothing to narrow.
        if (boxEntry.UniqueLimit > 0 && table.size() > 1) table = DrawDistinct(table, boxEntry.UniqueLimit);
        while (count-- > 0 && !table.empty()) Draw(boxEntry, table);
    }
}

// A row that was drawn before gives more of the same drop.
void LootDropController::Draw(const LootBoxEntrySetting& boxEntry, const Rows<LootTableEntrySetting>& table) {
    auto row = DrawByWeight(table);
    if (!row) return;
    // Draws don't remove rows, so the same one can come up again. Drawing A, B and A leaves two
    // drops, with a value assigned to A twice. Leaderboard rewards are kept apart from other drops
    // even for the same row.
    if (auto drop = FindDrop(row->EntryId, boxEntry.IsLeaderboardReward)) return drop->AssignDroppedValue();
    auto drop =
        DropsAvailable.emplace_back(std::make_shared<LootDropData>(boxEntry.BoxId, LocationIdContext));
    // Must be set, because FindDrop compares it when a later draw brings the same row.
    drop->IsLeaderboardReward = boxEntry.IsLeaderboardReward;
    drop->Assign(row, LocationIdContext, true);
}

Ptr<LootDropData> LootDropController::FindDrop(std::string_view entryId, bool isLeaderboardReward) const {
    for (auto& drop : DropsAvailable)
        if (drop->LootTableEntryId == entryId && drop->IsLeaderboardReward == isLeaderboardReward)
            return drop;
    return nullptr;
}

Rows<LootTableEntrySetting> LootDropController::FindPlayerLootTable(std::string_view tableId,
                                                                    std::string_view locationId) {
    // An empty location means the current one.
    if (locationId.empty()) locationId = gameState()->CurrentLocationId;
    Rows<LootTableEntrySetting> table;
    for (auto& row : AllRows(locationId)) {
        if (row.TableId != tableId || row.DropType() == LootDropTypes::None) continue;
        // A row that requires an unlocked item is left out until the player has that item, so a
        // table can differ from one player to the next.
        if (!row.RequiresUnlocked() || EquipmentInventoryManager::DoesPlayerHaveItem(row.ItemValue))
            table.push_back(&row);
    }
    return table;
}

Ptr<const LootTableEntrySetting> LootDropController::RandomDropFromLootTable(std::string_view tableId,
                                                                             std::string_view locationId) {
    // Draws from the filtered table, so rows for items still locked can't come up.
    return DrawByWeight(FindPlayerLootTable(tableId, locationId));
}

Ptr<const LootTableEntrySetting> LootDropController::FindEntry(std::string_view entryId,
                                                               std::string_view locationId) {
    // The location's own rows come first and win when an id is in both lists. The general list is
    // the fallback for an event's drop whose id isn't among the event's rows.
    for (auto* rows : {&AllRows(locationId), &gameSettingsManager()->Settings().LootTables})
        for (auto& row : *rows)
            if (row.EntryId == entryId) return &row;
    return nullptr;
}
