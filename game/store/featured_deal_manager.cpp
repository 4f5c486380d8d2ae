/*
 * Decides from the player's location and purchase counts what the store may offer him, asking the
 * state anew on each call.
 */
#include "game/store/featured_deal_manager.h"

#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows.h"
#include "game/data/state/game_state_query.h"

namespace {

// Rests on the spelling of the key: the match is case-sensitive and may lie anywhere in it.
bool IsStarterPack(const StorePackageSetting& package) {
    return package.Key.find("Starter") != std::string::npos;
}

bool CanBeBought(const StorePackageSetting& package) {
    int location = GameStateQuery::MainGameLocationNumber();
    // Both ends count: a MinLocation of 2 and a MaxLocation of 4 let locations 2, 3 and 4 pass.
    return package.MinLocation <= location && location <= package.MaxLocation &&
           !package.IsOverPurchaseLimit();
}

}  // namespace

bool FeaturedDealManager::IsEligibleStoreDeal(const StorePackageSetting& package) {
    return !IsStarterPack(package) && CanBeBought(package);
}

bool FeaturedDealManager::IsEligibleStoreDeal(const PermanentOfferSetting& offer) {
    return offer.PlayerPurchaseCount() < offer.PurchaseLimit;
}

Ptr<const StorePackageSetting> FeaturedDealManager::FindStarterPack() {
    return FirstWhere(gameSettingsManager()->Settings().StorePackages,
                      [](auto& package) { return IsStarterPack(package) && CanBeBought(package); });
}
