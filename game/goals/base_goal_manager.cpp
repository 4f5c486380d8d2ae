/*
 * Fills slots with weighted random goals and watches them until they are done. Tick lets a check
 * through once a second, CheckForGoalProgress walks the filled slots, and CheckSlot decides
 * whether a goal is dropped, finished or merely worth telling of. Choosing a goal narrows the rows
 * in two steps, of which the second gives way when it leaves nothing. After a configuration reload
 * each goal's cache is cleared first, and a slot whose goal then gets no processor is filled anew.
 */
#include "game/goals/base_goal_manager.h"

#include "engine/log.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/goal_slot_state.h"
#include "game/goals/goal_processors.h"

namespace {

// Builds a throwaway goal to see the target it would get. One that starts at 5 with a target of 5
// has a delta of 0 and is turned away.
bool LeavesSomethingToDo(const GoalSetting& row) {
    auto trial = GoalState::CreateForSetting(&row);
    return trial && trial->TargetValueDeltaFromStart() > 0 && trial->TargetValue >= 1;
}

}  // namespace

Rows<GoalSetting> GoalSlotEngine::AllGoalSettings() const {
    return RowsOf(GameAccess::gameSettingsManager()->Settings().DailyGoalSettings);
}

std::shared_ptr<BaseGoalProcessor> GoalSlotEngine::GetProcessor(std::string_view goalType,
                                                                Ptr<GoalState> goal) {
    auto processor = MakeGoalProcessor(goalType, goal);
    if (!processor)
        LogError("BaseGoalManager.GetProcessor: Unable to find Goal Processor for type: " +
                 std::string(goalType));
    return processor;
}

bool GoalSlotEngine::CanBeGiven(const GoalSetting& row) {
    auto processor = MakeGoalProcessor(row.GoalType, nullptr);
    return processor && processor->IsPlayerEligible(row);
}

Ptr<const GoalSetting> GoalSlotEngine::GetRandomUnassignedGoal(std::string_view excludeGoalType,
                                                               std::string_view excludeGoalCategory) {
    auto possible = AllGoalSettings();
    // These rows stay out even when nothing fresh is left: the category to avoid, and goals that
    // the player can't do.
    std::erase_if(possible,
                  [&](auto* row) { return row->Category == excludeGoalCategory || !CanBeGiven(*row); });

    auto held = TypesInSlots();
    auto fresh = possible;
    std::erase_if(fresh, [&](auto* row) {
        return row->GoalType == excludeGoalType || std::ranges::count(held, row->GoalType) ||
               !LeavesSomethingToDo(*row);
    });
    // When each possible row is held, just skipped or already fulfilled, the draw falls back to
    // the wider list, so a repeat is preferred to no goal.
    return OrvantisListExtensions::WeightedRandom(fresh.empty() ? possible : fresh, &GoalSetting::Weight);
}

std::vector<std::string> GoalSlotEngine::TypesInSlots() {
    std::vector<std::string> types;
    // Both ends belong to the range: the default of 0 to 3 gives four slots.
    for (int index = MinSlotIndex(), last = MaxSlotIndex(); index <= last; ++index) {
        auto slot = FindOrCreateGoalSlot(index);
        if (slot && !slot->IsAdvisorSlot() && slot->IsAssigned() && slot->GoalState->goalSetting())
            types.push_back(slot->GoalState->GoalType());
    }
    return types;
}

void GoalSlotEngine::SkipGoalInSlot(GoalSlotState& slot) {
    // Must come before the goal is cleared, since the type is read from it. A goal without a row
    // leaves PreviousGoalType as it was.
    if (slot.IsAssigned() && slot.GoalState->goalSetting())
        slot.PreviousGoalType = slot.GoalState->GoalType();
    slot.GoalState = nullptr;
    slot.HasSeen = false;
    slot.AssignRandomGoal(*this);
}

int GoalSlotEngine::PendingClaimCount() const {
    return int(std::ranges::count_if(AllGoalSlots(), [](auto& slot) {
        return slot && slot->IsAssigned() && !slot->HasClaimed && slot->GoalState->Progress() >= 1;
    }));
}

bool GoalSlotEngine::IsGameRunning() {
    return GameAccess::gameState() && GameAccess::gameScene() && !TimeManager::IsSyncing;
}

void GoalSlotEngine::Tick() {
    double now = world().Frame().RealNow;
    if (now < nextCheck || !IsGameRunning()) return;
    // Moves on only while the game runs, so a check that falls due during a sync is made on the
    // first frame after it.
    nextCheck = now + 1;
    if (ShouldBeListening()) EverySecond();
}

void GoalSlotEngine::CheckForGoalProgress() {
    for (auto& slot : AllGoalSlots())
        if (slot && slot->IsAssigned()) CheckSlot(*slot);
}

void GoalSlotEngine::CheckSlot(GoalSlotState& slot) {
    GoalState& goal = *slot.GoalState;
    auto processor = goal.GoalProcessor();
    if (!processor) {
        // The reference above points into what the slot held, so nothing may touch it from here
        // on.
        slot.GoalState = nullptr;
        return;
    }
    if (goal.Progress() >= 1) {
        MarkAsFinished(goal);
        goal.RememberSetting();
        // The exchange returns the old flag: the first check at full progress goes on to raise the
        // event, and later ones stop here.
        if (std::exchange(goal.HasAlertedWhenFinished, true)) return;
    } else if (!processor->ShouldTriggerProgress()) {
        return;
    }
    // Set before the event, so that the next step is measured from the value told now.
    goal.ValueLastProgressUpdate = goal.CurrentValue();
    RaiseGoalProgress(slot);
}

void GoalSlotEngine::MarkAsFinished(GoalState& goal) {
    goal.HasHitTargetValue = true;
    goal.GameTimeWhenFinished = GameAccess::gameState()->TimeSpentInGame;
}

void GoalSlotEngine::GameEvents_OnGameConfigReloaded() {
    for (auto& slot : AllGoalSlots()) {
        if (!slot || !slot->IsAssigned()) continue;
        slot->GoalState->ClearCache();
        if (slot->GoalState->GoalProcessor()) continue;
        LogWarning(
            "BaseGoalManager.GameEvents_OnGameConfigReloaded: Invalid goal or drop assigned to slot: " +
            std::to_string(slot->Index) + ", skipping " + slot->GoalState->GoalId);
        SkipGoalInSlot(*slot);
    }
}
