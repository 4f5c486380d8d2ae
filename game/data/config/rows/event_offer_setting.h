/*
 * Rows for what is sold during an event, and for the offers aimed at groups of players. An offer
 * owns a list of rewards, and the type of a reward decides how its text value is read.
 * EventSegmentedOfferSetting holds a smaller set of the same members and becomes a full
 * EventOfferSetting through OfferSetting(). The remaining rows are plain data that tie slots and
 * segments together by name.
 */
#pragma once

#include <vector>

#include "game/data/config/rows/iap_info_setting.h"

struct Sprite;

// For Boost and Chest the reward's Value is a key to look up in the game settings.
enum class EventOfferRewardTypes { Boost, AdBoost, Gems, Chest, Equipment };

// One thing in an event offer.
struct EventOfferRewardSetting : BaseNonComponent {
    EventOfferRewardTypes Type = EventOfferRewardTypes::Boost;
    int Quantity = 0;
    std::string Value;

    float ValueFloat() const;
    Ptr<const Sprite> IconSprite() const;

    static void Fields(auto& f) {
        using S = EventOfferRewardSetting;
        f("t", &S::Type)("q", &S::Quantity)("v", &S::Value);
    }
};

// Something that is sold while an event runs, for gems or for real money.
struct EventOfferSetting : IAPInfoSetting {
    std::string Key;
    int OfferSlot = 0;
    std::string Title;
    std::string RequiredPurchase;
    // 0 means no limit.
    int PurchaseLimit = 0;
    int RequiredPlotIndex = 0;
    std::string OverrideOfferText;  // "true" puts it ahead of its slot
    std::string CalloutText;
    std::string OfferMsgLabel;
    int RequiredRenovation = 0;
    int GemCost = 0;
    float IAPPrice = 0;
    std::string IAPProductId;
    int Duration = 0;  // seconds
    std::string IconName;
    std::string SubIcon1Name;
    std::string SubIcon2Name;
    std::string HudIconName;
    std::vector<EventOfferRewardSetting> Rewards;

    // The float is widened, so 4.99 comes out as about 4.98999977; don't compare it for equality
    // with 4.99.
    double PriceUSD() const override { return IAPPrice; }
    std::string IAPPriceFormatted() const;
    // Only the first letter counts: "true", "TRUE" and "t" all pass, while "1", "false" and an
    // empty text don't.
    bool OverrideOffer() const {
        return OverrideOfferText.starts_with('t') || OverrideOfferText.starts_with('T');
    }
    // The product id decides, not the price: an offer with an IAPPrice but no id is not a
    // real-money offer.
    bool IsIAPOffer() const { return !IAPProductId.empty(); }
    // With a limit of 2, one purchase gives false and two give true. A limit of 0 is never sold
    // out.
    bool IsSoldOutAfter(int purchases) const { return PurchaseLimit > 0 && purchases >= PurchaseLimit; }
    bool IsSingleItemOffer() const;
    Ptr<const Sprite> IconSprite() const;
    Ptr<const Sprite> SubIcon1Sprite() const;
    Ptr<const Sprite> SubIcon2Sprite() const;
    Ptr<const Sprite> HudIconSprite() const;

    static void Fields(auto& f) {
        using S = EventOfferSetting;
        f("k", &S::Key)("o", &S::OfferSlot)("t", &S::Title)("rp", &S::RequiredPurchase);
        f("pl", &S::PurchaseLimit)("rpl", &S::RequiredPlotIndex)("oo", &S::OverrideOfferText);
        f("co", &S::CalloutText)("oml", &S::OfferMsgLabel)("rnr", &S::RequiredRenovation)("gc", &S::GemCost);
        f("iapc", &S::IAPPrice)("iapk", &S::IAPProductId)("d", &S::Duration)("ico", &S::IconName);
        // The numbers in the keys run one ahead of the members: "ico2" fills SubIcon1Name and
        // "ico3" fills SubIcon2Name.
        f("ico2", &S::SubIcon1Name)("ico3", &S::SubIcon2Name)("hico", &S::HudIconName)("rws", &S::Rewards);
    }
};

// An offer for one group of players. No document has these rows yet.
struct EventSegmentedOfferSetting : IAPInfoSetting {
    std::string Key;
    std::string Title;
    std::string CalloutText;
    std::string IAPProductId;
    float IAPPrice = 0;
    // In seconds, as OfferSetting() copies it unchanged into the offer's Duration.
    int Duration = 0;
    std::string IconName;
    std::string SubIcon1Name;
    std::string SubIcon2Name;
    std::string HudIconName;
    std::vector<EventOfferRewardSetting> Rewards;

    double PriceUSD() const override { return IAPPrice; }
    // The same as an offer of the event, ahead of its others.
    EventOfferSetting OfferSetting() const;

    static void Fields(auto& f) {
        using S = EventSegmentedOfferSetting;
        // Members shared with EventOfferSetting have the same keys there, so keep the two lists in
        // step.
        f("k", &S::Key)("t", &S::Title)("co", &S::CalloutText)("iapk", &S::IAPProductId)("iapc",
                                                                                         &S::IAPPrice);
        f("d", &S::Duration)("ico", &S::IconName)("ico2", &S::SubIcon1Name)("ico3", &S::SubIcon2Name);
        f("hico", &S::HudIconName)("rws", &S::Rewards);
    }
};

// Segment and Offer are plain names; nothing here checks that they exist.
struct EventOfferSegmentTargetSetting {
    int Slot = 0;
    std::string Segment;
    int PlotRequired = 0;
    int RenovationRequired = 0;
    std::string Offer;

    static void Fields(auto& f) {
        using S = EventOfferSegmentTargetSetting;
        f("o", &S::Slot)("sg", &S::Segment)("rpl", &S::PlotRequired)("rnr", &S::RenovationRequired);
        f("off", &S::Offer);
    }
};

struct EventSegmentValueSetting {
    int R = 0, F = 0, M = 0;
    std::string SegmentName;

    static void Fields(auto& f) {
        using S = EventSegmentValueSetting;
        f("r", &S::R)("f", &S::F)("m", &S::M)("s", &S::SegmentName);
    }
};
