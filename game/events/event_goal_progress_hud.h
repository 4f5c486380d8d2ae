#pragma once

#include "engine/routine/routine.h"
#include "game/core/base_component.h"

class EventRewardTile;
class EventState;
class ProgressBarAnimator;
class ProductStationState;
class UILabel;

// The bar at the top of an event's HUD: the way from the last goal to the next, and what waits there. It
// moves when a flying reward arrives. A goal that is passed shows full for a moment before the next one
// takes its place.
class EventGoalProgressHUD : public BaseComponent {
public:
    static void Layout(Describe<EventGoalProgressHUD> d);

    Ref<UILabel> ProgressLabel;
    Ref<ProgressBarAnimator> ProgressFill;
    Ref<EventRewardTile> NextGoalRewardTip;
    float TimeShownFull = 0;

    void Refresh();
    void OnClick();

    void Start();
    void Update();

private:
    void AimAtNextGoal();
    Routine MoveOn();
    void GameEvents_OnDobberTargetReached(ProductStationState*) { Refresh(); }

    // The two ends of the bar.
    double previousGoal = 0, nextGoalTarget = 0;
    RoutineHandle movingOn;
};
