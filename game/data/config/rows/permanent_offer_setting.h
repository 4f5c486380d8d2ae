/*
 * Holds the data of one permanent offer and declares the questions asked of it. Fields pairs short
 * document keys with members, so a renamed member is harmless while a renamed key stops matching
 * the documents.
 */
#pragma once

#include "game/data/config/rows/iap_info_setting.h"

struct Sprite;

// Something bought once that stays for good.
struct PermanentOfferSetting : IAPInfoSetting {
    std::string Key;
    int Order = 0;
    std::string OfferId;
    std::string RequiredPurchase;
    int PurchaseLimit = 0;
    std::string CalloutText;
    int RequiredLevel = 0;
    int GemCost = 0;
    float IAPPrice = 0;
    std::string IAPProductId;
    std::string BgImageName;
    std::string IconName;
    std::string RewardType;
    std::string RewardQuantity;
    std::string RewardValue;

    // The base type asks for the price through this virtual, whichever member a row keeps it in.
    double PriceUSD() const override { return IAPPrice; }
    std::string IAPPriceFormatted() const;
    // The product id alone decides this; neither GemCost nor IAPPrice is looked at.
    bool IsIAPOffer() const { return !IAPProductId.empty(); }
    int PlayerPurchaseCount() const;
    bool IsOverPurchaseLimit() const;
    std::string Title() const;
    std::string OfferLabel() const;
    Ptr<const Sprite> IconSprite() const;
    Ptr<const Sprite> BgSprite() const;

    static void Fields(auto& f) {
        using S = PermanentOfferSetting;
        f("k", &S::Key)("o", &S::Order)("oid", &S::OfferId)("rp", &S::RequiredPurchase);
        f("pl", &S::PurchaseLimit)("co", &S::CalloutText)("rnr", &S::RequiredLevel)("gc", &S::GemCost);
        // The key "ico" fills the background image here, and the icon comes from "hico".
        f("iapc", &S::IAPPrice)("iapk", &S::IAPProductId)("ico", &S::BgImageName)("hico", &S::IconName);
        f("rt", &S::RewardType)("rq", &S::RewardQuantity)("rv", &S::RewardValue);
    }
};
