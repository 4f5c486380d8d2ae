#pragma once

#include <optional>

#include "game/data/state/saved_record.h"

struct VIPSetting;

// What the store's subscription service last told of the player's subscription, in seconds since 1970.
struct SubscriptionInfo {
    double ExpiryTime = 0;
    std::optional<double> CancellationTime;  // none while it renews
    std::optional<double> NextGemDropTime;

    static void Fields(auto& f) {
        using S = SubscriptionInfo;
        f("e", &S::ExpiryTime)("c", &S::CancellationTime)("g", &S::NextGemDropTime);
    }
};

// The player's VIP subscription.
class VIPState : public SavedRecord {
public:
    OrNull<std::string> Key;  // null: never subscribed
    int GemsPendingCollection = 0;
    std::optional<::SubscriptionInfo> SubscriptionInfo;

    static void Fields(auto& f) {
        using S = VIPState;
        f("k", &S::Key)("gpc", &S::GemsPendingCollection)("subi", &S::SubscriptionInfo);
    }

    // The player has bought it. How long it runs, the subscription service tells.
    void SetSubscription(const ::VIPSetting& vipSetting);

    Ptr<const ::VIPSetting> VIPSetting() const;
    int GemsPerDrop() const;
    int GemDropsPerSubscription() const;

    // Seconds until the subscription ends; negative once it has, 0 without one.
    double TimeLeft() const;
    bool IsVIP() const;
    bool AdsFree() const;
    bool IsVIPExpired() const { return TimeLeft() <= 0; }
    bool IsVIPRenewing() const { return SubscriptionInfo && !SubscriptionInfo->CancellationTime; }
    // It should have been renewed and wasn't.
    bool HasGPPaymentFailed() const { return IsVIPRenewing() && IsVIPExpired(); }
    std::string StringTimeTillNextGemDripCollection() const;
    std::string StringTimeTillSubEnds() const;
};
