#pragma once

#include "game/core/base_component.h"
#include "game/goals/i_goal_manager.h"
#include "game/ui/game_list.h"

class Image;
class Slider;
class UILabel;

// One goal: what there is to do, how far it has come, what it is worth, and a button that leads there or
// collects it. Only the title and the active part have to be in the layout.
class PopupGoalsListItem : public BaseComponent {
public:
    static void Layout(Describe<PopupGoalsListItem> d);

    Shared<GoalSlotState> SlotState;
    Ref<Object> ActiveRoot, ReadyToCollectRoot, CooldownRoot, CollectButton, GoButtonRoot;
    Ref<Object> ProgressRoot, FullBar;
    Ref<Slider> ProgressFill;
    Ref<Image> GoalIcon, Reward1Icon;
    Ref<UILabel> GoalTitleLabel, SubTitleLabel, ProgressLabel, Reward1Label, CooldownTimerLabel;

    void Init(const Shared<GoalSlotState>& slot);
    void Refresh();
    void Collect();
    void GoButtonPressed();
    void BounceScale();

    void Update();

private:
    void ShowGoal(GoalState& goal);
    void ShowProgress(GoalState& goal);
    void ShowReward(GoalState& goal);
    void RefreshResetTimer();
    Routine Wait_BounceScale(float delay);
    static void CompleteAdvisorGoal(GoalState& goal);
};

// The day's goals: those to be collected first, those that were collected last.
class PopupGoalsList : public GameList<PopupGoalsListItem, Shared<GoalSlotState>> {
public:
    GoalSlots GetDataItems() override;
};
