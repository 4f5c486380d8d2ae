/*
 * Works out what a store slot offers from its saved index and offer key, looking up the rows in
 * the configuration on each call. Cost and icon come by way of the assigned deal, the lock by way
 * of the slot's own row. Where a row is missing, the cost is 0, there is no icon and the slot
 * stays locked.
 */
#include "game/data/state/daily_deal_slot_state.h"

#include "engine/data/numbers.h"
#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/data/config/rows/store_daily_deal_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"
#include "game/events/event_manager.h"

Ptr<const StoreDailyDealSlotSetting> DailyDealSlotState::Setting() const {
    return gameSettingsManager()->FindDailyDealSlot(Index);
}

Ptr<const StoreDailyDealSetting> DailyDealSlotState::AssignedOfferSetting() const {
    return gameSettingsManager()->FindDailyDeal(AssignedOffer);
}

int DailyDealSlotState::AssignedOfferDropInt() const {
    // A started drop counts as a whole one: 2.2 gives 3.
    return WholePart(std::ceil(static_cast<float>(AssignedOfferDropCount)));
}

int DailyDealSlotState::AssignedOfferGemCost() const {
    auto deal = AssignedOfferSetting();
    // Prices the rounded drops and not the saved fraction: at 2 gems per drop, a count of 2.2
    // costs 3 * 2 = 6, where the fraction would give 5.
    return deal ? WholePart(std::ceil(float(deal->CostGemsPerDrop) * float(AssignedOfferDropInt()))) : 0;
}

Ptr<const Sprite> DailyDealSlotState::AssignedOfferIcon() const {
    auto deal = AssignedOfferSetting();
    if (!deal) return nullptr;
    auto iconOf = [](auto setting) { return setting ? setting->IconSprite() : nullptr; };
    switch (deal->RewardType) {
        case DailyDealRewardType::Boost:
            return iconOf(gameSettingsManager()->FindConsumableBoost(deal->RewardValue));
        case DailyDealRewardType::Chest:
            return iconOf(gameSettingsManager()->FindStoreChest(deal->RewardValue));
        case DailyDealRewardType::Gems:
            // Gems have no row of their own to take an icon from, so the deal may name one, with a
            // general sprite in reserve.
            return assetManager()->FindSprite(deal->IconName.empty() ? "Gem-Offer" : deal->IconName);
        case DailyDealRewardType::Card:
            break;
    }
    return nullptr;
}

bool DailyDealSlotState::IsUnlocked() const {
    auto slot = Setting();
    if (!slot) return false;
    // The requirement is a text; one that doesn't read as a number keeps the slot locked.
    auto level = ParseNumber<int>(slot->RequiredLocation);
    if (!level) return false;
    if (!EventManager::IsCurrentLocationCardEvent())
        return GameStateQuery::MainGameLocationNumber() >= *level;
    // In a card event, prestiges at the current location take the place of locations reached:
    // level 1 needs none, level 3 needs 2.
    return gameState()->CurrentLocationState()->PrestigeCount >= *level - 1;
}
