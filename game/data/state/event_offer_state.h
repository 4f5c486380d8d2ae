#pragma once

#include "game/data/state/saved_record.h"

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
};
