/*
 * Wraps a store purchase and reads from it the configured price and the nested JSON of its
 * receipt.
 */
#include "game/data/config/iap_purchase_info.h"

#include "engine/data/numbers.h"
#include "engine/data/record.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/iap_info_setting.h"

namespace {

// Bad JSON, arrays and plain values all become an empty object.
DynamicValue ObjectFrom(const std::string& text) {
    DynamicValue object;
    bool isObject = FromJson(text, object) && object.IsObject();
    return isObject ? object : DynamicValue(DynamicValue::Object());
}

}  // namespace

IAPPurchaseInfo IAPPurchaseInfo::FromPurchaseEvent(StorePurchase purchase, bool isOwned) {
    IAPPurchaseInfo info;
    info.product = std::move(purchase);
    info.IsOwned = isOwned;
    return info;
}

// Rounded to whole cents: 4.994 becomes 499.4, then 499, then 4.99. An unknown product id gives 0.
double IAPPurchaseInfo::priceUSD() const {
    auto row = gameSettingsManager()->FindIAPSetting(productID());
    return row ? RoundHalfToEven(row->PriceUSD() * 100) / 100 : 0;
}

DynamicValue IAPPurchaseInfo::androidReceiptDictionary() const { return ObjectFrom(product.Receipt); }

// Payload is itself JSON inside a string, so it takes a second parse.
DynamicValue IAPPurchaseInfo::androidPayloadDictionary() const {
    return ObjectFrom(androidReceiptDictionary()["Payload"].Text());
}
