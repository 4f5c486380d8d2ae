/*
 * Holds a package row, its price and its contents. The document is flat, so each reward is spread
 * over three members with a numbered suffix, and SpecifiedRewards gathers the used ones into
 * SpecifiedReward values. Fields has to list every slot, as a member without a key there stays at
 * its default.
 */
#pragma once

#include <optional>
#include <vector>

#include "game/data/config/rows/iap_info_setting.h"

struct Sprite;

// One thing in a package.
struct SpecifiedReward {
    // Never empty in what SpecifiedRewards returns, since slots without a type are left out.
    std::string RewardType;
    // A 0 here can mean either that the row said 0 or that it gave no quantity.
    int Quantity = 0;
    std::string Value;
};

// Several things sold together for real money.
struct StorePackageSetting : IAPInfoSetting {
    std::string Key;
    std::string Title;
    std::string BoostKey;
    float Price = 0;
    int MinLocation = 0;
    int MaxLocation = 0;
    std::string OfferDescription;
    std::string ValueProp;
    // Used for the price text and, next to Key, for counting purchases.
    std::string StoreProductId;
    // Counts purchases of this package by the player; 0 turns the limit off.
    int PurchaseLimit = 0;
    int SortOrder = 0;
    std::string IconImageName;
    std::string FrameImage;
    std::string LayoutStyle;
    std::string TestGroup;
    // A further slot needs three members here, three keys in Fields and one more add call in
    // SpecifiedRewards.
    std::string Reward1Type;
    // Optional, so that the row itself can still tell a missing quantity from 0.
    std::optional<int> Reward1Quantity;
    std::string Reward1Value;
    std::string Reward2Type;
    std::optional<int> Reward2Quantity;
    std::string Reward2Value;
    std::string Reward3Type;
    std::optional<int> Reward3Quantity;
    std::string Reward3Value;
    std::string Reward4Type;
    std::optional<int> Reward4Quantity;
    std::string Reward4Value;
    std::string Reward5Type;
    std::optional<int> Reward5Quantity;
    std::string Reward5Value;
    std::string Reward6Type;
    std::optional<int> Reward6Quantity;
    std::string Reward6Value;

    double PriceUSD() const override { return Price; }
    std::string PriceFormatted() const;
    int PlayerPurchaseCount() const;
    bool IsOverPurchaseLimit() const;
    // Returns a fresh vector that the caller owns, so changing it leaves the row alone.
    std::vector<SpecifiedReward> SpecifiedRewards() const;
    Ptr<const Sprite> IconSprite() const;

    static void Fields(auto& f) {
        using S = StorePackageSetting;
        f("k", &S::Key)("ti", &S::Title)("b", &S::BoostKey)("p", &S::Price)("ml", &S::MinLocation);
        f("mxl", &S::MaxLocation)("ot", &S::OfferDescription)("vp", &S::ValueProp)("spi", &S::StoreProductId);
        // The image keys do not follow the member names: "fhi" is the icon and "fi" the frame.
        f("pl", &S::PurchaseLimit)("so", &S::SortOrder)("fhi", &S::IconImageName)("fi", &S::FrameImage);
        f("ls", &S::LayoutStyle)("tg", &S::TestGroup)("rt1", &S::Reward1Type)("rq1", &S::Reward1Quantity);
        f("rv1", &S::Reward1Value)("rt2", &S::Reward2Type)("rq2", &S::Reward2Quantity);
        f("rv2", &S::Reward2Value)("rt3", &S::Reward3Type)("rq3", &S::Reward3Quantity);
        f("rv3", &S::Reward3Value)("rt4", &S::Reward4Type)("rq4", &S::Reward4Quantity);
        f("rv4", &S::Reward4Value)("rt5", &S::Reward5Type)("rq5", &S::Reward5Quantity);
        f("rv5", &S::Reward5Value)("rt6", &S::Reward6Type)("rq6", &S::Reward6Quantity);
        f("rv6", &S::Reward6Value);
    }
};
