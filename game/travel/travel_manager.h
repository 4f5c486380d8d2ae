#pragma once

#include "game/core/singleton.h"

// Takes the player from one location to another.
class TravelManager : public Singleton<TravelManager> {
public:
    // Gives up after a while if it has to watch the time.
    virtual void TravelTo(const std::string& locationId, bool checkIfTimeout) = 0;
};
