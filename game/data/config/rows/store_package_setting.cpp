/*
 * Works out what a package costs, whether the player may still buy it by its limit, and what it
 * contains. The reward list is built anew on each call from the six numbered slots of the row.
 */
#include "game/data/config/rows/store_package_setting.h"

#include "game/core/asset_manager.h"
#include "game/store/iap_manager.h"
#include "game/store/purchase_query.h"

std::string StorePackageSetting::PriceFormatted() const {
    return IAPManager::LocalizedPriceFor(StoreProductId, PriceUSD());
}

int StorePackageSetting::PlayerPurchaseCount() const {
    // Adds up purchases recorded under the package's own key and under its store product.
    return PurchaseQuery::ProductPurchaseCount(Key) + PurchaseQuery::ProductPurchaseCount(StoreProductId);
}

bool StorePackageSetting::IsOverPurchaseLimit() const {
    // With 0 or less there is no limit; a limit of 3 is reached at the third purchase.
    return PurchaseLimit > 0 && PlayerPurchaseCount() >= PurchaseLimit;
}

std::vector<SpecifiedReward> StorePackageSetting::SpecifiedRewards() const {
    std::vector<SpecifiedReward> rewards;
    auto add = [&](const std::string& type, std::optional<int> quantity, const std::string& value) {
        // An empty type marks an unused slot, so a list index need not match a slot number: with
        // slots 1 and 3 filled, the third reward sits at index 1. A missing quantity becomes 0.
        if (!type.empty()) rewards.push_back({type, quantity.value_or(0), value});
    };
    // The calls run in slot order, which is the order that callers get the rewards in.
    add(Reward1Type, Reward1Quantity, Reward1Value);
    add(Reward2Type, Reward2Quantity, Reward2Value);
    add(Reward3Type, Reward3Quantity, Reward3Value);
    add(Reward4Type, Reward4Quantity, Reward4Value);
    add(Reward5Type, Reward5Quantity, Reward5Value);
    add(Reward6Type, Reward6Quantity, Reward6Value);
    return rewards;
}

Ptr<const Sprite> StorePackageSetting::IconSprite() const {
    return assetManager()->FindSprite(IconImageName);
}
