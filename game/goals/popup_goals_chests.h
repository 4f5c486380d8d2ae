#pragma once

#include "game/goals/main_game_goal_manager.h"
#include "game/ui/game_list.h"

class SkinnedCrateIcon;
class UILabel;
struct GoalRewardScheduleSetting;
struct LootBoxSetting;

// A chest for goal points. It says how many it takes, wobbles once they are there, and opens at a tap; before
// that, a tap shows what is in it.
class PopupGoalsChestUI : public BaseComponent {
public:
    static void Layout(Describe<PopupGoalsChestUI> d);

    Ptr<const GoalRewardScheduleSetting> RewardSetting;
    Ref<UILabel> PointsRequiredLabel;
    Ref<SkinnedCrateIcon> Icon;
    Ref<Object> Background;  // of the label
    std::vector<Ref<Object>> ShowIfClaimed, ShowIfReady, HideIfClaimed;

    void Init(const GoalRewardScheduleSetting* chest);
    bool HasClaimed() const { return MainGameGoalManager::HasClaimed(*RewardSetting); }
    bool IsReadyToClaim() const { return MainGameGoalManager::IsFull(*RewardSetting); }
    void Refresh();
    void Tapped();

private:
    LootBoxSetting LootBox() const;
    void AnimateIcon();
};

// The chests of the day or of the week, side by side.
class PopupGoalsChestList : public GameList<PopupGoalsChestUI, const GoalRewardScheduleSetting*> {};

class PopupGoalsDailyChestList : public PopupGoalsChestList {
public:
    std::vector<const GoalRewardScheduleSetting*> GetDataItems() override;
};

class PopupGoalsWeeklyChestList : public PopupGoalsChestList {
public:
    std::vector<const GoalRewardScheduleSetting*> GetDataItems() override;
};
