/*
 * Fills the active tournament's goal slots and turns finished goals into points. The slots live in
 * the tournament's saved record, so without an active tournament there are none to work on.
 * AssignAvailableGoals fills them after a join, OnBootupCompleted rebuilds them if their number no
 * longer fits the configuration, and CheckForGoalProgress scores what is done. A scored goal is
 * given out again from the same row, so it can be repeated.
 */
#include "game/goals/tournament_goal_manager.h"

#include <set>

#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/tournament_event_state.h"
#include "game/events/event_manager.h"
#include "game/goals/tournament_event_manager.h"
#include "game/goals/tournament_score_manager.h"

bool TournamentGoalManager::ShouldBeListening() const {
    return TournamentEventManager::Instance() && TournamentEventManager::IsPlayerInActiveTournament();
}

Rows<GoalSetting> TournamentGoalManager::AllGoalSettings() const {
    auto tournament = TournamentEventManager::ActiveTournamentState();
    std::string group = tournament ? tournament->TournamentSetting()->GoalGroup : "";
    // Both lists are gathered in one pass. If 3 of 12 rows are of the group and can be given,
    // those 3 are returned; if none are, all 12 are.
    Rows<GoalSetting> all, ofGroup;
    for (auto& row : gameSettingsManager()->Settings().TournamentGoals) {
        all.push_back(&row);
        if (!group.empty() && row.TournamentGroupId == group && CanBeGiven(row)) ofGroup.push_back(&row);
    }
    return ofGroup.empty() ? all : ofGroup;
}

GoalSlots TournamentGoalManager::AllGoalSlots() const {
    auto tournament = TournamentEventManager::ActiveTournamentState();
    if (!tournament) return {};
    bool isThereAnEvent = EventManager::LiveOrActiveEventSetting();
    // The list is a copy but the slots in it are shared: changes to a slot reach the saved record,
    // while erasing here only hides it. Event goals thus reappear when an event is on.
    GoalSlots slots = tournament->GoalSlots;
    std::erase_if(slots, [&](auto& slot) {
        if (!slot || !slot->IsAssigned()) return true;
        return !isThereAnEvent && slot->GoalState->GoalId.find("Event") != std::string::npos;
    });
    return slots;
}

Ptr<GoalSlotState> TournamentGoalManager::FindOrCreateGoalSlot(int index) {
    auto tournament = TournamentEventManager::ActiveTournamentState();
    if (!tournament) return nullptr;
    auto& slots = tournament->GoalSlots;
    // Searches by Index, not by position, so gaps and null entries in the saved list do no harm.
    auto found = std::ranges::find_if(slots, [&](auto& slot) { return slot && slot->Index == index; });
    auto& slot = found != slots.end() ? *found : slots.emplace_back(std::make_shared<GoalSlotState>());
    slot->Index = index;
    slot->IsTournamentGoalSlot = true;
    return slot;
}

Ptr<GoalState> TournamentGoalManager::FindGoalState(std::string_view goalId) const {
    for (auto& slot : AllGoalSlots())
        if (slot->GoalState->GoalId == goalId) return slot->GoalState;
    return nullptr;
}

void TournamentGoalManager::AssignAvailableGoals() {
    if (!gameState()) return;
    for (int index = MinSlotIndex(), last = MaxSlotIndex(); index <= last; ++index) {
        auto slot = FindOrCreateGoalSlot(index);
        if (!slot) return;
        // An assigned slot gets a new goal only if its row has gone, so progress on the others is
        // kept. An empty slot gets one unless it has been claimed.
        if (slot->IsAssigned() ? !slot->GoalState->goalSetting() : !slot->HasClaimed)
            slot->AssignRandomGoal(*this);
    }
}

void TournamentGoalManager::ResetAllGoals() {
    for (int index = MinSlotIndex(), last = MaxSlotIndex(); index <= last; ++index)
        if (auto slot = FindOrCreateGoalSlot(index)) SkipGoalInSlot(*slot);
}

// Only now is it known which goals can be done. What the last run left unscored is scored first.
void TournamentGoalManager::OnBootupCompleted() {
    auto tournament = TournamentEventManager::ActiveTournamentState();
    // With 5 rows and 4 usable slots everything is dealt anew; with 5 and 5 the goals and their
    // progress stay.
    if (!tournament || AllGoalSlots().size() == AllGoalSettings().size()) return;
    // Must come before the clear, which drops the progress that scoring reads.
    CheckForGoalProgress();
    tournament->GoalSlots.clear();
    ResetAllGoals();
}

// A slot whose row has gone takes the one now in its place, which another slot may hold: no deed counts
// twice.
void TournamentGoalManager::CheckForGoalProgress() {
    std::set<std::string> checked;
    for (auto& slot : AllGoalSlots()) {
        GoalState& goal = *slot->GoalState;
        // The order of the tests matters, as progress is read only once a processor is known to
        // exist. A repeated goal id empties its slot. From 1 up a goal is scored, below 0 it
        // starts afresh, and in between, say at 0.4, it is left alone.
        if (!goal.GoalProcessor())
            SkipGoalInSlot(*slot);
        else if (!checked.insert(goal.GoalId).second)
            slot->GoalState = nullptr;
        else if (goal.ProgressDeltaFromStart() >= 1)
            Score(*slot);
        else if (goal.ProgressDeltaFromStart() < 0)  // each event counts from 0
            Renew(*slot);
    }
}

void TournamentGoalManager::Score(GoalSlotState& slot) {
    // The score is submitted before Renew, which gives the slot its goal anew.
    MarkAsFinished(*slot.GoalState);
    if (auto scores = TournamentScoreManager::Instance()) scores->SubmitScoreForGoal(*slot.GoalState);
    Renew(slot);
}

// By its own row, not by its place in a list that may have changed since.
void TournamentGoalManager::Renew(GoalSlotState& slot) {
    // The type is noted before AssignGoal changes what the slot holds.
    slot.PreviousGoalType = slot.GoalState->GoalType();
    slot.AssignGoal(slot.GoalState->goalSetting());
    slot.HasSeen = false;
}
