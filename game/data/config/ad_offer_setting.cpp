/*
 * Takes an ad offer's card rarity from the first loot table row found for the current location, or
 * Common without any row.
 */
#include "game/data/config/ad_offer_setting.h"

#include "game/data/config/loot_table_entry_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/loot_drop_controller.h"

RarityLevels AdOfferSetting::CardRarity() const {
    const std::string& location = gameState()->CurrentLocationId;
    auto rows = LootDropController::FindPlayerLootTable(CardLootTable(), location);
    return rows.empty() ? RarityLevels::Common : rows.front()->CardRarityForLocation(location);
}
