/*
 * A row for a set of gear sold as one, for gems or real money, with its contents given by a loot
 * box id.
 */
#pragma once

#include "game/data/config/rows/iap_info_setting.h"

struct Sprite;

// Gear that belongs together, sold as one.
struct GearSetSetting : IAPInfoSetting {
    std::string Key;
    std::string LootBoxId;
    std::string Name;
    int GemCost = 0;
    float IAPPrice = 0;
    std::string IAPProductId;
    std::string IconName;
    std::string RarityKey;

    double PriceUSD() const override { return IAPPrice; }
    std::string IAPPriceFormatted() const;
    // Decided by the product id alone, so a price without an id doesn't count.
    bool IsIAPOffer() const { return !IAPProductId.empty(); }
    // "Farmer Gear Set"
    std::string Title() const;
    Ptr<const Sprite> IconSprite() const;

    static void Fields(auto& f) {
        using S = GearSetSetting;
        f("k", &S::Key)("lb", &S::LootBoxId)("n", &S::Name)("gc", &S::GemCost)("iapc", &S::IAPPrice);
        f("iapk", &S::IAPProductId)("ic", &S::IconName)("r", &S::RarityKey);
    }
};
