/*
 * Takes one slot through filling, claiming and the wait afterwards. Tournament slots differ
 * throughout: they choose their goal by index, can be claimed without full progress and take their
 * cooldown from the running tournament.
 */
#include "game/data/state/goal_slot_state.h"

#include "game/data/config/rows/tournament_event_setting.h"
#include "game/data/state/tournament_event_state.h"
#include "game/goals/i_goal_manager.h"
#include "game/goals/tournament_event_manager.h"

namespace {

constexpr double Cooldown = 3600;

}  // namespace

bool GoalSlotState::IsReadyToClaim() {
    return !HasClaimed && GoalState && (IsTournamentGoalSlot || GoalState->Progress() >= 1);
}

void GoalSlotState::Claim() {
    // A second call changes nothing, since a claimed slot is no longer ready.
    if (IsReadyToClaim()) HasClaimed = true;
}

Ptr<GoalState> GoalSlotState::AssignGoal(Ptr<const GoalSetting> setting) {
    GoalState = ::GoalState::CreateForSetting(setting);
    HasSeen = true;
    return GoalState;
}

// Each slot of a tournament has a goal of its own, in the order of the rows; a slot whose goal is done
// already keeps what it has.
Ptr<GoalState> GoalSlotState::AssignRandomGoal(IGoalManager& goalManager) {
    Ptr<const GoalSetting> setting;
    if (IsTournamentGoalSlot) {
        auto settings = goalManager.AllGoalSettings();
        // Index counts from 1 here, so slot 1 takes row 0. Outside the range no setting is found
        // and the slot keeps its goal.
        if (Index >= 1 && Index <= int(settings.size())) setting = settings[Index - 1];
    } else {
        setting = goalManager.GetRandomUnassignedGoal(PreviousGoalType, "Advisor");
    }
    if (!setting) return GoalState;

    auto goal = ::GoalState::CreateForSetting(setting);
    // Tested before the slot is touched; the caller gets null although the old goal stays.
    if (IsTournamentGoalSlot && (!goal || goal->TargetValue < 1 || goal->TargetValueDeltaFromStart() <= 0))
        return nullptr;
    GoalState = goal;
    HasSeen = false;
    return goal;
}

std::string GoalSlotState::CooldownTimerId() const {
    return (IsTournamentGoalSlot ? "TournGoalCooldown_" : "GoalSlotCooldown_") + std::to_string(Index);
}

double GoalSlotState::GoalSlotCooldownTime() const {
    auto tournament = IsTournamentGoalSlot ? TournamentEventManager::ActiveTournamentState() : nullptr;
    auto setting = tournament ? tournament->TournamentSetting() : nullptr;
    // Without a running tournament or its setting, the general cooldown applies.
    return setting ? setting->SlotCooldownTime : Cooldown;
}
