/*
 * Holds one subscription design: its price, length, daily gems and the texts and design names it
 * is shown with. It shares the price method of the other real-money rows, so code that knows only
 * the base can ask for it.
 */
#pragma once

#include "game/data/config/rows/iap_info_setting.h"

struct Sprite;

// A design of the subscription.
struct VIPSetting : IAPInfoSetting {
    std::string Key;
    int DailyGems = 0;
    int Days = 0;
    std::string Icon;
    float Price = 0;
    std::string IAPId;
    bool AdFree = false;
    int MinTableCount = 0;
    bool Active = false;
    std::string ValueDisplayed;
    std::string TestGroupId;
    std::string PopupOfferDesign;

    double PriceUSD() const override { return Price; }
    bool AvailableToPurchase() const { return false; }
    // 50 gems a day for 30 days make 1500; if either is 0, so is the total.
    int TotalGemsForSubscription() const { return DailyGems * Days; }
    Ptr<const Sprite> IconSprite() const;

    static void Fields(auto& f) {
        using S = VIPSetting;
        f("k", &S::Key)("dg", &S::DailyGems)("d", &S::Days)("i", &S::Icon)("price", &S::Price);
        f("iap", &S::IAPId)("af", &S::AdFree)("mtc", &S::MinTableCount)("act", &S::Active);
        f("vd", &S::ValueDisplayed)("tgid", &S::TestGroupId)("pod", &S::PopupOfferDesign);
    }
};
