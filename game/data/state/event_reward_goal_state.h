#pragma once

#include "game/data/state/saved_record.h"

class BaseEventRewardGoalProcessor;
class EventState;
struct EventRewardSetting;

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
    OrNull<std::string> Data;  // once it is reached, its row of the track; the document may lose that
    double GameTimeWhenStarted = 0;
    double GameTimeWhenFinished = 0;

    // Of this run only: what the reward track has drawn of it.
    bool isStarted = false;
    double progressAtStart = 0;
    double localProgress = 0;

    static void Fields(auto& f) {
        using S = EventRewardGoalState;
        f("k", &S::RewardKey)("lid", &S::LocationId)("counter", &S::Counter)("startValue", &S::ValueAtStart);
        f("targetValue", &S::TargetValue)("haf", &S::HasAlertedWhenFinished)("hhtv", &S::HasHitTargetValue);
        f("data", &S::Data)("gtws", &S::GameTimeWhenStarted)("gtwf", &S::GameTimeWhenFinished);
    }

    // Nothing, with an error in the log, without a reward.
    static Shared<EventRewardGoalState> CreateForSetting(const EventState& event,
                                                         Ptr<const EventRewardSetting> reward);

    Ptr<GrowLocationState> LocationState() const override;
    // As the track has it now, else as it was reached.
    Ptr<const EventRewardSetting> RewardSetting() const;
    void RememberReward();
    double GoalTarget() const;
    // Null for a type of goal that the game doesn't know.
    Ptr<BaseEventRewardGoalProcessor> Processor() const;

    double CurrentValue() const;
    // 0 to 1, and beyond.
    float Progress() const;
    double ProgressDeltaFromStart() const { return CurrentValue() - ValueAtStart; }
    double TargetValueDeltaFromStart() const { return TargetValue - ValueAtStart; }
    double GameTimeToComplete() const { return GameTimeWhenFinished - GameTimeWhenStarted; }
    std::string Description() const;
    bool HasEarnedTrophy() const;

private:
    mutable std::shared_ptr<BaseEventRewardGoalProcessor> processor;
    mutable std::shared_ptr<EventRewardSetting> rewardReached;
};
