#pragma once

#include "game/data/state/saved_record.h"

struct Sprite;
struct StoreDailyDealSetting;
struct StoreDailyDealSlotSetting;

// A numbered place in the store for the deal of the day.
class DailyDealSlotState : public SavedRecord {
public:
    explicit DailyDealSlotState(int index = 0) : Index(index) {}

    int Index;
    OrNull<std::string> AssignedOffer;
    double AssignedOfferDropCount = 0;
    OrNull<std::string> AssignedOfferValue = "";
    bool HasPurchased = false;

    static void Fields(auto& f) {
        using S = DailyDealSlotState;
        f("i", &S::Index)("o", &S::AssignedOffer)("oc", &S::AssignedOfferDropCount);
        f("ov", &S::AssignedOfferValue)("hp", &S::HasPurchased);
    }

    Ptr<const StoreDailyDealSlotSetting> Setting() const;
    Ptr<const StoreDailyDealSetting> AssignedOfferSetting() const;
    bool IsAssigned() const { return !AssignedOffer.empty(); }
    int AssignedOfferDropInt() const;
    int AssignedOfferGemCost() const;
    // None for a card, which has a look of its own.
    Ptr<const Sprite> AssignedOfferIcon() const;
    bool IsUnlocked() const;
};
