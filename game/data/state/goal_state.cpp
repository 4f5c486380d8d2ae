/*
 * Creates a goal from its settings row and works out its progress, texts and icon afterwards. The
 * goal's id and flags lead to the row, and the row's type leads to the processor that supplies the
 * values. Row and processor are looked up on first use and then kept until the cache is cleared.
 */
#include "game/data/state/goal_state.h"
#include "game/core/asset_manager.h"

#include "engine/data/random.h"
#include "engine/data/text.h"
#include "engine/log.h"
#include "game/core/core_extensions.h"
#include "game/core/json_helper.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/goal_setting.h"
#include "game/data/state/game_state.h"
#include "game/goals/base_goal_processor.h"
#include "game/goals/i_goal_manager.h"

Shared<GoalState> GoalState::CreateForSetting(Ptr<const GoalSetting> setting) {
    if (!setting) {
        LogError("GoalState.CreateForSetting: called with null setting");
        return nullptr;
    }
    Shared<GoalState> goal = std::make_shared<GoalState>();
    // The id and both flags must be set before the processor is asked for, because the lookup of
    // the row and the choice of manager depend on them.
    goal->GoalId = setting->GoalId;
    goal->IsTournamentGoal = setting->IsTournamentGoal;
    goal->IsAdvisorGoal = setting->IsAdvisorGoal();
    auto processor = goal->GoalProcessor();
    if (!processor) {
        LogError("GoalState.CreateForSetting: called for goal id: " + setting->GoalId +
                 ", but no Processor found");
        return nullptr;
    }
    goal->Data = processor->CustomDataForState();
    goal->TargetValue = processor->RandomTargetGoalCount();
    goal->Counter = processor->StartingCounterForState();
    goal->ValueAtStart = processor->ValueAtStartForState();
    // Drawn once at creation, so the goal carries a settled number of points from its start.
    goal->GoalPointDrop = GlobalRandom().Whole(setting->GoalPointMin, setting->GoalPointMax);
    goal->GameTimeWhenStarted = gameState()->TimeSpentInGame;
    if (!setting->LootTableId.empty()) {
        goal->LootDrop = std::make_shared<LootDropData>("Goal-" + setting->GoalId);
        goal->LootDrop->AssignFromLootTable(setting->LootTableId);
    }
    return goal;
}

Ptr<const GoalSetting> GoalState::goalSetting() {
    if (setting) return setting;
    auto settings = gameSettingsManager();
    if (IsTournamentGoal) return setting = settings->FindTournamentGoal(GoalId);
    if (IsAdvisorGoal) return setting = settings->FindAdvisorGoal(GoalId);
    setting = settings->FindDailyGoal(GoalId);
    // A finished daily goal whose row is gone from the settings can still be described from the
    // copy in its data.
    if (setting || !HasHitTargetValue || Data.empty()) return setting;
    // The member owns the restored row, as the cached setting merely points to it.
    settingWhenDone = JsonHelper::Deserialize<GoalSetting>(Data);
    return setting = settingWhenDone.get();
}

void GoalState::RememberSetting() {
    // Data that is already there is left alone. The call to goalSetting also fills the cached
    // setting that is serialized here.
    if (Data.empty() && goalSetting()) Data = JsonHelper::Serialize(*setting);
}

Ptr<BaseGoalProcessor> GoalState::GoalProcessor() {
    if (!processor && goalSetting()) {
        auto& manager = IsTournamentGoal ? GoalManagers::Tournament
                        : IsAdvisorGoal  ? GoalManagers::Advisor
                                         : GoalManagers::MainGame;
        // While the manager isn't there nothing is cached, so a later call tries again.
        if (manager) processor = manager->GetProcessor(setting->GoalType, this);
    }
    return processor.get();
}

void GoalState::ClearCache() {
    // Both go together, since the processor was chosen by the type in this row.
    setting = nullptr;
    processor = nullptr;
}

std::string GoalState::GoalType() { return goalSetting()->GoalType; }
std::string GoalState::GoalTarget() { return goalSetting()->GoalTarget; }

double GoalState::CurrentValue() {
    // A finished goal stays at its target even if the source falls later, while a tournament goal
    // goes on counting.
    if (HasHitTargetValue && !IsTournamentGoal) return TargetValue;
    auto source = GoalProcessor();
    return source ? source->CurrentValue() : 0;
}

float GoalState::Progress() {
    // This also keeps the division below from a zero or negative distance. Progress of 15 out of
    // 60 gives 0.25; the quotient isn't capped at 1.
    if (TargetValueDeltaFromStart() <= 0 || HasHitTargetValue) return 1;
    return static_cast<float>(ProgressDeltaFromStart() / TargetValueDeltaFromStart());
}

std::string GoalState::Description() {
    auto source = GoalProcessor();
    std::string title = source ? source->CustomTitle() : "";
    if (!title.empty() || !goalSetting()) return title;
    // The count is the distance from the start, not the target itself, and loses its spaces: "1.5
    // M" would become "1.5M".
    return Replaced(setting->Title(), "{count}",
                    Replaced(CoreExtensions::Readable(TargetValueDeltaFromStart()), " ", ""));
}

Ptr<const Sprite> GoalState::IconSprite() {
    auto source = GoalProcessor();
    if (auto icon = source ? source->CustomIconSprite() : nullptr) return icon;
    return goalSetting() ? assetManager()->FindSprite(setting->IconName) : nullptr;
}
