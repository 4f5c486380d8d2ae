/*
 * Draws the stretch between two goals of the current event. AimAtNextGoal fixes both ends of the
 * bar and empties it, and Refresh measures progress between those stored ends. When Refresh sees
 * that the next goal lies beyond the stored end, it starts MoveOn, which waits and then aims
 * again.
 */
#include "game/events/event_goal_progress_hud.h"

#include "engine/touch/input.h"
#include "game/core/build_info_manager.h"
#include "game/data/config/rows/event_reward_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/event_state.h"
#include "game/events/event_manager.h"
#include "game/events/event_reward_tile.h"
#include "game/events/goal_progress.h"
#include "game/events/popup_event_rewards.h"
#include "game/ui/progress_bar_animator.h"
#include "game/ui/ui_label.h"

void EventGoalProgressHUD::Layout(Describe<EventGoalProgressHUD> d) {
    using H = EventGoalProgressHUD;
    d.Field("ProgressLabel", &H::ProgressLabel)
        .Field("ProgressFill", &H::ProgressFill)
        .Field("NextGoalRewardTip", &H::NextGoalRewardTip)
        .Field("TimeShownFull", &H::TimeShownFull)
        .Action("OnClick", &H::OnClick);
}

void EventGoalProgressHUD::Start() {
    GameEvents::OnLocationChanged.Add(this, &EventGoalProgressHUD::AimAtNextGoal);
    GameEvents::OnDobberTargetReached.Add(this, &EventGoalProgressHUD::GameEvents_OnDobberTargetReached);
    AimAtNextGoal();
}

void EventGoalProgressHUD::AimAtNextGoal() {
    auto event = EventManager::CurrentLocationEventState();
    if (!event) return;
    auto next = event->NextGoalReward();
    previousGoal = 0;
    // The last goal that is reached wins, so this counts on goals in rising order. With goals 10,
    // 25 and 60 and 30 milestones, the bar runs from 25 to 60.
    for (const EventRewardSetting* goal : event->Rewards())
        if (goal->GoalTarget <= event->TotalTableMilestonesPurchased) previousGoal = goal->GoalTarget;
    // When no goal is left, both ends fall on the last one reached.
    nextGoalTarget = next ? next->GoalTarget : previousGoal;
    if (next) NextGoalRewardTip->Init(next->ShownReward());
    ProgressFill->SetFillValue(0);
    Refresh();
}

void EventGoalProgressHUD::Refresh() {
    auto event = EventManager::CurrentLocationEventState();
    if (!event || !Running()) return;
    auto next = event->NextGoalReward();
    // Progress is cut off at the stored end. Between 25 and 60, 30 milestones give 5 of 35, and 62
    // give 35 of 35, so a passed goal stays full until MoveOn.
    GoalProgress progress{
        std::min<double>(event->TotalTableMilestonesPurchased, nextGoalTarget) - previousGoal,
        nextGoalTarget - previousGoal};
    NextGoalRewardTip->object().SetActive(bool(next));
    ProgressLabel->SetText(next ? progress.Text()
                                : Language::Lookup("event-all-cash-goals-cleared", "All Goals Cleared!"));
    ProgressFill->LerpFillValue(progress.Share());
    // Refresh may run several times during the wait; the check on movingOn keeps a second wait
    // from starting.
    if (next && next->GoalTarget > nextGoalTarget && !movingOn.Running()) movingOn = StartRoutine(MoveOn());
}

Routine EventGoalProgressHUD::MoveOn() {
    co_await Seconds(TimeShownFull);
    AimAtNextGoal();
}

void EventGoalProgressHUD::OnClick() { PopupEventRewards::ShowForCurrentEvent(); }

void EventGoalProgressHUD::Update() {
    // Empties the bar in development mode, so that its filling can be watched again at the next
    // Refresh.
    if (input().KeyWentDown(Key::R) && BuildInfoManager::DevelopmentMode()) ProgressFill->SetFillValue(0);
}
