/*
 * Ties the saved goals of an event to the steps of its reward track and watches them for
 * completion. A config reload first matches old goals to the new track, then attaches their
 * processors; a change of location detaches and attaches them. Update polls the goals at the
 * current location, stamps each once when it is full and reports it once.
 */
#include "game/events/event_reward_goal_manager.h"

#include "engine/log.h"
#include "game/core/time_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/events/event_report.h"
#include "game/events/event_reward_goal_processor.h"

namespace {

// A step that asks for as much as the lost one, and has no goal yet, is the same under another name.
Ptr<const EventRewardSetting> NewNameOf(const EventRewardGoalState& lost, const EventState& event) {
    // A lost goal with target 10 takes the first step that asks for 10 and has no goal. A second
    // lost goal with the same target then finds that step taken and looks further.
    for (const EventRewardSetting* step : event.Rewards())
        if (step->GoalTarget == lost.TargetValue && !event.FindRewardGoalState(step->Key)) return step;
    return nullptr;
}

// What was reached stays, and is paid even if its row has gone.
void FollowTrack(EventState& event) {
    auto hasRow = [&](auto& goal) { return bool(event.eventSetting()->FindReward(goal->RewardKey)); };
    std::erase_if(event.RewardGoalState,
                  [&](auto& goal) { return !goal->HasHitTargetValue && !hasRow(goal); });
    for (auto& goal : event.AllClearedGoals()) {
        if (hasRow(goal))
            goal->RememberReward();
        else if (auto step = NewNameOf(*goal, event))
            goal->RewardKey = step->Key;
    }
}

}  // namespace

std::unique_ptr<BaseEventRewardGoalProcessor> EventRewardGoalManager::GetProcessor(
    const std::string& goalType, const EventRewardGoalState& goalState) {
    if (goalType == EventObjectiveGoalTypes::Milestones)
        return std::make_unique<EventRewardMilestoneProcessor>(goalState);
    LogError("EventRewardGoalManager::Unable to find RewardGoal Processor for type: " + goalType);
    return nullptr;
}

void EventRewardGoalManager::Start() {
    GameEvents::OnGameConfigReloaded.Add(this, &EventRewardGoalManager::ScanForInvalidGoals);
    GameEvents::OnLocationChanged.Add(this, &EventRewardGoalManager::AddGoalListeners);
    // Runs before the change because RemoveGoalListeners finds its goals through the current
    // location.
    GameEvents::OnBeforeLocationChange.Add(this, &EventRewardGoalManager::RemoveGoalListeners);
    ScanForInvalidGoals();
}

// A document that is missing for a moment must not cost what was earned.
void EventRewardGoalManager::ScanForInvalidGoals() {
    // FollowTrack must come before AddGoalListeners, which makes a goal for each step that has
    // none: a step that already has one can't lend its key to a reached goal.
    if (auto event = EventManager::ActivePlayerEvent(); event && event->eventSetting()->BalanceSettings())
        FollowTrack(*event);
    AddGoalListeners();
}

void EventRewardGoalManager::AddGoalListeners() {
    auto event = EventManager::CurrentLocationEventState();
    if (!event) return;
    // Clears first, so that a second call at the same location doesn't attach the listeners twice.
    RemoveGoalListeners();
    for (const EventRewardSetting* reward : event->Rewards())
        if (auto processor = event->FindOrCreateRewardGoalState(reward->Key)->Processor())
            processor->AddListeners();
}

void EventRewardGoalManager::RemoveGoalListeners() {
    if (auto event = EventManager::CurrentLocationEventState())
        for (auto& goal : event->RewardGoalState)
            if (auto processor = goal->Processor()) processor->RemoveListeners();
}

void EventRewardGoalManager::Update() {
    auto event = EventManager::CurrentLocationEventState();
    if (!event) return;
    for (auto& goal : event->RewardGoalState) {
        if (goal->Progress() < 1) continue;
        // The exchange sets the flag and returns its old value, so finish time and reward are
        // recorded only on the first pass that finds the goal full.
        if (!std::exchange(goal->HasHitTargetValue, true)) {
            goal->GameTimeWhenFinished = gameState()->TimeSpentInGame;
            goal->RememberReward();
        }
        // While syncing, the test stops before the exchange and the flag stays unset, so a later
        // Update that still finds the goal full reports it.
        if (!TimeManager::IsSyncing && !std::exchange(goal->HasAlertedWhenFinished, true))
            EventReport::OfGoal(*event, *goal).Send();
    }
}
