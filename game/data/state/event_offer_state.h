#pragma once

#include "game/data/state/saved_record.h"

struct EventOfferSetting;

// An offer that the player was shown during an event.
class EventOfferState : public SavedRecord {
public:
    OrNull<std::string> OfferId;
    int64_t StartedTimestamp = 0;
    int PurchaseCount = 0;
    int64_t PurchasedTimestamp = 0;  // 0: never bought

    static void Fields(auto& f) {
        using S = EventOfferState;
        f("id", &S::OfferId)("st", &S::StartedTimestamp)("pc", &S::PurchaseCount);
        f("pt", &S::PurchasedTimestamp);
    }

    EventOfferState() = default;
    // Begins now.
    explicit EventOfferState(std::string_view offerId);

    Ptr<const EventOfferSetting> OfferSetting() const;
    bool DidPurchase() const { return PurchasedTimestamp > 0; }
    bool IsOverPurchaseLimit() const;
    // Offers close a little before their event ends.
    int64_t OfferTimeRemaining() const;
    bool IsActive() const;
};
