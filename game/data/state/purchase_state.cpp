/*
 * Makes the record of a store purchase; the values are given in the order of the struct's members.
 */
#include "game/data/state/purchase_state.h"

#include "game/core/time_manager.h"
#include "game/data/config/iap_purchase_info.h"

PurchaseState PurchaseState::FromPurchaseInfo(const IAPPurchaseInfo& purchase) {
    return {TimeManager::Time(), purchase.productID(), purchase.priceUSD(), purchase.transactionId()};
}
