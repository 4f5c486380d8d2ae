/*
 * Answers the store's questions about one permanent offer row: its price text, title, sprites and
 * whether the player has used up the limit. The limit check rests on the purchase count, and the
 * title lookup is handed the label built from the reward.
 */
#include "game/data/config/rows/permanent_offer_setting.h"

#include "game/core/asset_manager.h"
#include "game/data/config/texts/language.h"
#include "game/store/iap_manager.h"
#include "game/store/purchase_query.h"

std::string PermanentOfferSetting::IAPPriceFormatted() const {
    return IAPManager::LocalizedPriceFor(IAPProductId, IAPPrice);
}

int PermanentOfferSetting::PlayerPurchaseCount() const {
    // Purchases recorded under the row's key and under the store product both count, so they are
    // added together.
    return PurchaseQuery::ProductPurchaseCount(Key) + PurchaseQuery::ProductPurchaseCount(IAPProductId);
}

bool PermanentOfferSetting::IsOverPurchaseLimit() const {
    // A limit of 0 or less means unlimited; with a limit of 1, a count of 1 is already over.
    return PurchaseLimit > 0 && PlayerPurchaseCount() >= PurchaseLimit;
}

std::string PermanentOfferSetting::Title() const { return Language::Lookup(OfferId, OfferLabel()); }

std::string PermanentOfferSetting::OfferLabel() const {
    // A ProfitMult row whose RewardValue is "2" reads "2x Profit!"; other reward types have no
    // label.
    return RewardType == "ProfitMult" ? RewardValue + "x Profit!" : "";
}

Ptr<const Sprite> PermanentOfferSetting::BgSprite() const { return assetManager()->FindSprite(BgImageName); }

Ptr<const Sprite> PermanentOfferSetting::IconSprite() const { return assetManager()->FindSprite(IconName); }
