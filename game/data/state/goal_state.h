#pragma once

#include "game/data/state/loot_drop_data.h"

class BaseGoalProcessor;
struct GoalSetting;
struct Sprite;

// A goal that the player was given, and how far he has come.
class GoalState : public SavedRecord {
public:
    OrNull<std::string> GoalId;
    double Counter = 0;
    double ValueAtStart = 0;
    double TargetValue = 0;
    bool HasAlertedWhenFinished = false;
    bool HasHitTargetValue = false;
    int GoalPointDrop = 0;
    OrNull<std::string> Data;  // once it is done, its row; the document may lose that
    double GameTimeWhenStarted = 0;
    double GameTimeWhenFinished = 0;
    Shared<LootDropData> LootDrop;
    bool IsTournamentGoal = false;
    bool IsAdvisorGoal = false;
    double ValueLastProgressUpdate = 0;

    static void Fields(auto& f) {
        using S = GoalState;
        f("goalId", &S::GoalId)("counter", &S::Counter)("startValue", &S::ValueAtStart);
        f("targetValue", &S::TargetValue)("haf", &S::HasAlertedWhenFinished)("hhtv", &S::HasHitTargetValue);
        f("gpd", &S::GoalPointDrop)("data", &S::Data)("gtws", &S::GameTimeWhenStarted);
        f("gtwf", &S::GameTimeWhenFinished)("ld", &S::LootDrop)("itg", &S::IsTournamentGoal);
        f("iag", &S::IsAdvisorGoal)("vlpu", &S::ValueLastProgressUpdate);
    }

    // Drawn from its row; nothing when there is no row or nobody knows its type.
    static Shared<GoalState> CreateForSetting(Ptr<const GoalSetting> setting);

    // As the document has it now, else as it was done.
    Ptr<const GoalSetting> goalSetting();
    void RememberSetting();
    Ptr<BaseGoalProcessor> GoalProcessor();
    // Looks for both anew, after the configuration has changed.
    void ClearCache();
    std::string GoalType();
    std::string GoalTarget();

    double CurrentValue();
    // 0 to 1, and beyond.
    float Progress();
    double ProgressDeltaFromStart() { return CurrentValue() - ValueAtStart; }
    double TargetValueDeltaFromStart() const { return TargetValue - ValueAtStart; }
    double GameTimeToComplete() const { return GameTimeWhenFinished - GameTimeWhenStarted; }
    std::string Description();
    Ptr<const Sprite> IconSprite();

private:
    Ptr<const GoalSetting> setting;
    std::shared_ptr<GoalSetting> settingWhenDone;
    std::shared_ptr<BaseGoalProcessor> processor;
};
