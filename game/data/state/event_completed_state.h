#pragma once

#include "game/data/state/saved_record.h"

// The trophy that a finished event has earned.
class EventCompletedState : public SavedRecord {
public:
    OrNull<std::string> Key;  // the event's
    OrNull<std::string> RewardType;

    static void Fields(auto& f) {
        using S = EventCompletedState;
        f("eid", &S::Key)("rt", &S::RewardType);
    }
};
