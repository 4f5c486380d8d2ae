#pragma once

#include "engine/motion/tween.h"
#include "game/ui/popups/base_popup.h"

class PopupGoalsChestList;
class PopupGoalsList;
class Slider;
class UILabel;

// What the goals popup shows: the day's goals, the points of the day and of the week, their chests, and how
// long each still lasts. Points that come in run up the day's bar behind a white one that is there at once.
class PopupGoalsDailyUI : public BaseComponent {
public:
    static void Layout(Describe<PopupGoalsDailyUI> d);

    Ref<UILabel> TodayPointLabel, WeeklyPointLabel, DailyRefreshInLabel, WeeklyRefreshInLabel;
    Ref<Slider> DailyChestProgressBarFill, DailyChestProgressBarFillWhite;
    Ref<PopupGoalsChestList> DailyRewardChestList, WeeklyRewardChestList;
    Ref<PopupGoalsList> GoalList;

    void Refresh();
    void RefreshTimers();
    void RefreshGoalPoints();

    void Start();
    void Update();

private:
    void GameEvents_OnGoalPointsEarned(int delta, const std::string& source);
    // Of the way to the day's last chest.
    static float ShareOfBar(int points);

    Tween filling;
};

// The screen of the daily goals.
class PopupGoals : public BasePopup<PopupGoals> {
public:
    static void Layout(Describe<PopupGoals> d) { d.Field("DailyUI", &PopupGoals::DailyUI); }

    Ref<PopupGoalsDailyUI> DailyUI;

    // Goals that wait to be collected, also while it is closed.
    static int GoalsPendingCount();

    void OnShow() override { DailyUI->Refresh(); }
    void Start();

private:
    void OnGoalsReplaced();
};

// A tab whose name is grey unless it is the chosen one.
class PopupGoalsTabButton : public Component {
public:
    static void Layout(Describe<PopupGoalsTabButton> d) {
        d.Field("ShowIfSelected", &PopupGoalsTabButton::ShowIfSelected);
    }

    Ref<Object> ShowIfSelected;

    bool Selected() const { return mSelected; }
    void SetSelected(bool selected);

private:
    bool mSelected = false;
};
