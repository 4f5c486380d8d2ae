#pragma once

#include "game/core/base_game_manager.h"

struct EventBalanceSetting;

// Gets the documents of live events onto the device.
class EventBalanceManager : public BaseGameManager<EventBalanceManager> {
public:
    // Null while the document isn't on the device.
    static Ptr<const EventBalanceSetting> GetEventBalance(std::string_view balanceId);
};
