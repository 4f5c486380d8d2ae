#pragma once

#include "game/data/state/saved_record.h"

// One step of an event's reward track, and how far the player has come towards it.
class EventRewardGoalState : public SavedRecord {
public:
    OrNull<std::string> RewardKey;
    OrNull<std::string> LocationId;  // the event's id
    double Counter = 0;
    double ValueAtStart = 0;
    double TargetValue = 0;
    bool HasAlertedWhenFinished = false;
    bool HasHitTargetValue = false;
    OrNull<std::string> Data;  // the processor's own
    double GameTimeWhenStarted = 0;
    double GameTimeWhenFinished = 0;

    static void Fields(auto& f) {
        using S = EventRewardGoalState;
        f("k", &S::RewardKey)("lid", &S::LocationId)("counter", &S::Counter)("startValue", &S::ValueAtStart);
        f("targetValue", &S::TargetValue)("haf", &S::HasAlertedWhenFinished)("hhtv", &S::HasHitTargetValue);
        f("data", &S::Data)("gtws", &S::GameTimeWhenStarted)("gtwf", &S::GameTimeWhenFinished);
    }
};
