#include "game/goals/base_goal_processor.h"

#include "engine/data/random.h"
#include "game/data/config/goal_setting.h"
#include "game/data/state/goal_state.h"

double BaseGoalProcessor::RandomTargetGoalCount() const {
    auto setting = goalState->goalSetting();
    if (setting->IsTournamentGoal) return CurrentValue() + 1;
    int count = GlobalRandom().Whole(setting->GoalCountMin(), setting->GoalCountMax());
    return setting->IsAdvisorGoal() ? count : CurrentValue() + count;
}
