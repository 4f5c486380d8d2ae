#pragma once

#include "game/core/base_game_manager.h"

struct EventOfferSetting;

// What is on sale at an event.
class EventOfferManager : public BaseGameManager<EventOfferManager> {
public:
    // The offer that the player is about to pay for with real money.
    static inline Ptr<const EventOfferSetting> PendingPurchaseOfferSetting;
};
