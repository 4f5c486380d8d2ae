#pragma once

#include "game/core/singleton.h"

struct EventRewardDrop;
struct EventRewardSetting;

// Rewards a station's milestone: a gem each time, and at an event the card of whatever goal it reaches. All
// is granted at once; only the show takes its time, and ends when the player travels on.
class StationTableMilestoneRewardController : public Singleton<StationTableMilestoneRewardController> {
public:
    // The gem flies up from the source.
    static void ShowFor(Object& rewardImageSource);

    void Start();

private:
    static Ptr<const EventRewardSetting> ReachedGoal();
    static void GrantCard(const EventRewardDrop& reward);

    void GameEvents_OnBeforeLocationChange() { StopAllRoutines(); }
};
