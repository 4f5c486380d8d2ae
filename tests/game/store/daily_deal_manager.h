#pragma once

#include "game/core/singleton.h"

class DailyDealSlotState;

// Keeps the slots of the daily deals and draws what they offer.
class DailyDealManager : public Singleton<DailyDealManager> {
public:
    virtual std::vector<Ptr<DailyDealSlotState>> GetSlotStateList() = 0;
    virtual void AssignUnassignedSlots() = 0;
    // New offers in all slots, and a new wait for the next ones.
    virtual void RotateDailyDeals() = 0;
};
