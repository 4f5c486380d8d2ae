/*
 * Sets how far a new goal has to go, and when its progress is worth telling.
 */
#include "game/goals/base_goal_processor.h"

#include "engine/data/random.h"
#include "engine/data/text.h"
#include "game/core/core_extensions.h"
#include "game/data/config/rows/goal_setting.h"
#include "game/data/state/goal_state.h"

double BaseGoalProcessor::RandomTargetGoalCount() const {
    auto setting = goalState->goalSetting();
    if (setting->IsTournamentGoal) return CurrentValue() + 1;
    int count = GlobalRandom().Whole(setting->GoalCountMin(), setting->GoalCountMax());
    // An advisor goal counts from zero, others from where the player stands: with 40 crates opened
    // and a count of 5, the target is 5 or 45.
    return setting->IsAdvisorGoal() ? count : CurrentValue() + count;
}

bool BaseGoalProcessor::ShouldTriggerProgress() const {
    if (!goalState) return false;
    float progress = goalState->Progress();
    // With the default step of 1, an unfinished goal last told at 3 is told again at 4.
    return progress > 0.00001f && progress < 1 &&
           CurrentValue() - goalState->ValueLastProgressUpdate >= DeltaRequiredForProgressUpdate();
}

std::string BaseGoalProcessor::ProgressAlertText() const {
    auto text = [](double count) { return Trimmed(CoreExtensions::Readable(count)); };
    return text(goalState->ProgressDeltaFromStart()) + " / " + text(goalState->TargetValueDeltaFromStart());
}
