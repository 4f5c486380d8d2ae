/*
 * Gives an ad offer its card rarity and its icon in place of the base class's answers. The rarity
 * goes by the player's current location, so one offer can show different rarities in different
 * places.
 */
#include "game/data/config/rows/ad_offer_setting.h"

#include "game/core/asset_manager.h"
#include "game/data/config/currency_skin.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/loot_table_entry_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/loot_drop_controller.h"

RarityLevels AdOfferSetting::CardRarity() const {
    const std::string& location = gameState()->CurrentLocationId;
    auto rows = LootDropController::FindPlayerLootTable(CardLootTable(), location);
    // The first row speaks for the whole table, and a table without rows counts as Common.
    return rows.empty() ? RarityLevels::Common : rows.front()->CardRarityForLocation(location);
}

Ptr<const Sprite> AdOfferSetting::IconSprite() const {
    auto boost = rewardType == RewardDropTypes::Boost
                     ? gameSettingsManager()->FindConsumableBoost(rewardValue)
                     : nullptr;
    // This comes before IconName, so instant income shows cash even when the document names an
    // icon.
    if (boost && boost->BoostType == ConsumableBoostType::InstantIncome) return CurrencySkin::CashSprite();
    return IconName.empty() ? BaseRewardDropSetting::IconSprite() : assetManager()->FindSprite(IconName);
}
