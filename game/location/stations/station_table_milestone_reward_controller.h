#pragma once

#include "engine/routine/routine.h"
#include "game/core/singleton.h"

class StationController;
struct EventRewardSetting;
struct LootTableEntrySetting;

// Rewards a station's milestone: a gem each time, and at an event a star, and the card of whatever goal that
// reaches. All is granted at once; only the show takes its time, and ends when the player travels on.
class StationTableMilestoneRewardController : public Singleton<StationTableMilestoneRewardController> {
public:
    // The gem flies up from the source, the star from the station's latest among the milestone slots.
    static void ShowFor(StationController& station, Object& rewardImageSource, Object& milestoneSlots);

    void Start();

private:
    static Ptr<const EventRewardSetting> ReachedGoal();
    // Gives what was drawn, if the goal has a card.
    static Ptr<const LootTableEntrySetting> GrantCard(const EventRewardSetting& goal);

    static Routine ShowAtEvent(Ref<Object> slot, Ptr<const EventRewardSetting> goal,
                               Ptr<const LootTableEntrySetting> card);
    static Routine ShowGoalReached(Ptr<const EventRewardSetting> goal);
    static Routine ShowCard(Ptr<const LootTableEntrySetting> card, int count);

    void GameEvents_OnBeforeLocationChange() { StopAllRoutines(); }
};
