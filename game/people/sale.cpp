/*
 * Prices one unit and books the payment for it. Sell takes the value from the station's current
 * production, not from the order, and has PriceOf raise it. The same rounded amount goes to the
 * location's cash and to the income tracker.
 */
#include "game/people/sale.h"

#include "game/account/friend_state_manager.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/income_tracker.h"
#include "game/gear/active_equipment_manager.h"
#include "game/people/customer_request_info.h"

double Sale::PriceOf(double value, bool isPerfect) {
    // With a sale value of 1.5 and the permanent multiplier alone, the sum is 3.5, so 100 becomes
    // 350 before the friend bonus.
    float sum = ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::SellValue);
    if (isPerfect) {
        sum += gameSettingsManager()->Defaults().PerfectProductMultiplier;
        float gear = ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::PerfectValue);
        if (gear > 1) sum += gear - 1;
    }
    float boost = ConsumableBoostManager::ActiveProfitMultiplier();
    if (boost > 1) sum += boost;
    if (gameState()->HasPurchasedPermanentProfitMult) sum += 2;
    // A sum of 1 or less leaves the value as it is, so it cannot lower a price.
    return FriendStateManager::WithFriendBonus(sum > 1 ? value * sum : value);
}

double Sale::Sell(OrderedProductInfo& product) {
    auto location = gameState()->CurrentLocationState();
    auto station = location->FindProductStationStateByProductId(product.ProductId);
    double value = station ? station->Production() : 0;  // what no station makes any more has no price
    double price = std::nearbyint(PriceOf(value, product.IsPerfectProduct));
    location->AddCash(price);
    IncomeTracker::OnSale(price);
    ++product.QuantityDelived;
    return price;
}
