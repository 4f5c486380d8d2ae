#pragma once

#include "game/core/base_game_manager.h"

class DailyDealSlotState;
struct StoreDailyDealSetting;

// Keeps the slots of the daily deals and draws what they offer. All are drawn anew when their timer runs out.
// A card event has slots, deals and a timer of its own; everything here means those of the place where the
// player is.
class DailyDealManager : public BaseGameManager<DailyDealManager> {
public:
    static std::vector<Ptr<DailyDealSlotState>> GetSlotStateList();
    static const char* TimerName();
    // The first slot's deal is free, and waits to be claimed.
    static bool HasFreeDailyDeal();
    static int CountSlotsWithOffer(std::string_view offerId);
    // Whether it is kept for certain days of the week, and today is one of them.
    static bool IsTodaysSpecial(const StoreDailyDealSetting& deal);

    // Nothing when no deal may stand there. The old ones come again only when there are no others.
    static Ptr<const StoreDailyDealSetting> PickOfferForSlot(DailyDealSlotState& slot,
                                                             const std::vector<std::string>& old = {});
    static void AssignUnassignedSlots(const std::vector<std::string>& old = {});
    // New offers in all slots, and a new wait for the next ones.
    static void RotateDailyDeals();
    // The same for who pays for it: he sees other deals, and keeps a gift that waits for him.
    static void RenewDailyDeals();
    // For deals that the configuration no longer has.
    static void ReAssignInvalidDailyDeals();

    void OnBootupCompleted() override { ReAssignInvalidDailyDeals(); }
    void OnConfigReloaded() override;
    void Update();
};
