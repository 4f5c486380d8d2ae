/*
 * Pays out an offer by its reward type and reports the claim. CanGrantAdOfferReward is the check
 * that belongs before: AdOfferManager uses it to choose among offers, and GrantAdOfferReward
 * relies on it later. Claim starts the report, to which some of the grants add what was given
 * before they send it.
 */
#include "game/boosts/ad_offer_rewards.h"

#include "game/app/analytics_manager.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/ad_offer_setting.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/state/game_state.h"
#include "game/rewards/popup_crate_card_drop.h"
#include "game/rewards/popup_crate_open.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/overlay_message.h"

namespace {

AnalyticEventData Claim(const AdOfferSetting& offer) {
    return AnalyticsManager::NewStatCall("ad_offer", {{"action", "claim"}, {"source", offer.Key}});
}

void GrantBoost(const AdOfferSetting& offer, std::optional<double> cash) {
    // The boost is used without a test for null, so an offer must have passed
    // CanGrantAdOfferReward.
    const auto& boost = *GameAccess::gameSettingsManager()->FindConsumableBoost(offer.RewardValue());
    ConsumableBoostManager::ActivateBoost(boost, cash);
    if (boost.BoostType == ConsumableBoostType::ProfitMultiplier) FlyBoost(boost, 5);
    Claim(offer).AddResource(boost.Key, 1).Send();
}

void GrantGems(const AdOfferSetting& offer) {
    GameAccess::gameState()->AddGems(offer.RewardValueInt(), false);
    FlyGems(offer.RewardValueInt());
    GameAccess::overlayMessage()->Show("+" + offer.Label());
    Claim(offer).Send();
}

void GrantCard(const AdOfferSetting& offer) {
    Shared<LootDropData> drop = std::make_shared<LootDropData>(offer.Key);
    // The table is drawn from first, as there may be no entry to give; then nothing is awarded,
    // shown or reported.
    drop->AssignFromLootTable(offer.CardLootTable());
    if (!drop->LootEntry()) return;
    // The offer's own card count replaces the drawn amount, and has to be set before Award.
    drop->DroppedValue = offer.CardCount();
    drop->Award();
    PopupCrateCardDrop::Instance()->ShowForLootDrop(drop);
    Claim(offer).AddLootDrop(*drop).Send();
}

// The check and the grant both find the box here, so they can't look at different ones.
std::string BoxOf(const AdOfferSetting& offer) {
    return CrateSettingsQuery::LootBoxIdByType(CrateSettingsQuery::ParseCrateSkin(offer.RewardValue()));
}

void GrantCrate(const AdOfferSetting& offer) {
    // A box that yields no loot leaves no claim in the statistics.
    if (auto loot = PopupCrateOpen::Instance()->OpenLootBox(BoxOf(offer)))
        Claim(offer).AddLootDrops(*loot).Send();
}

}  // namespace

bool CanGrantAdOfferReward(const AdOfferSetting& offer) {
    std::string type = offer.RewardType();
    if (type == RewardDropTypes::Boost)
        return GameAccess::gameSettingsManager()->FindConsumableBoost(offer.RewardValue()) != nullptr;
    if (type == RewardDropTypes::Cards)
        return !LootDropController::FindPlayerLootTable(offer.CardLootTable()).empty();
    if (type == RewardDropTypes::Crate) return PopupCrateOpen::HoldsSomething(BoxOf(offer));
    // Gems need nothing looked up. An unknown type ends here with false, so such an offer isn't
    // picked.
    return type == RewardDropTypes::Gems;
}

void GrantAdOfferReward(const AdOfferSetting& offer, std::optional<double> cash) {
    // A type that matches none of these gives nothing and reports nothing.
    std::string type = offer.RewardType();
    if (type == RewardDropTypes::Boost) GrantBoost(offer, cash);
    if (type == RewardDropTypes::Gems) GrantGems(offer);
    if (type == RewardDropTypes::Cards) GrantCard(offer);
    if (type == RewardDropTypes::Crate) GrantCrate(offer);
}
