/*
 * Draws the goals popup from the game state and the goal manager, and keeps it current in three
 * ways. Refresh redraws everything on opening and when goals are replaced, Update renews the
 * timers now and then, and the signal for earned points moves the bar. The tween in filling
 * decides who owns the coloured bar: while it runs, RefreshGoalPoints changes the labels and
 * leaves both bars alone.
 */
#include "game/goals/popup_goals.h"

#include "engine/data/text.h"
#include "engine/ui/slider.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/rows/goal_reward_schedule_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/goals/main_game_goal_manager.h"
#include "game/goals/popup_goals_chests.h"
#include "game/goals/popup_goals_list.h"
#include "game/ui/ui_label.h"

namespace {

constexpr float fillSeconds = 0.55f;
// Half a second at 60 frames a second, often enough for a clock that counts seconds.
constexpr int framesBetweenTimers = 30;

// isOver outranks the time: new goals then wait for the player, so a countdown would promise too
// much.
std::string TimerText(std::string_view key, std::string_view english, double seconds, bool isOver) {
    if (isOver) return Language::Lookup("goals-waiting", "Collect all, then new goals come!");
    return Replaced(Language::Lookup(key, english), "{0}",
                    OrvantisTimespanExtensions::ToDigitalString(seconds));
}

}  // namespace

void PopupGoalsDailyUI::Layout(Describe<PopupGoalsDailyUI> d) {
    using U = PopupGoalsDailyUI;
    d.Field("TodayPointLabel", &U::TodayPointLabel)
        .Field("WeeklyPointLabel", &U::WeeklyPointLabel)
        .Field("DailyRefreshInLabel", &U::DailyRefreshInLabel)
        .Field("WeeklyRefreshInLabel", &U::WeeklyRefreshInLabel)
        .Field("DailyChestProgressBarFill", &U::DailyChestProgressBarFill)
        .Field("DailyChestProgressBarFillWhite", &U::DailyChestProgressBarFillWhite)
        .Field("DailyRewardChestList", &U::DailyRewardChestList)
        .Field("WeeklyRewardChestList", &U::WeeklyRewardChestList)
        .Field("GoalList", &U::GoalList);
}

void PopupGoalsDailyUI::Start() {
    GameEvents::OnGoalPointsEarned.Add(this, &PopupGoalsDailyUI::GameEvents_OnGoalPointsEarned);
}

void PopupGoalsDailyUI::Update() {
    if (world().Frame().Count % framesBetweenTimers == 0) RefreshTimers();
}

void PopupGoalsDailyUI::Refresh() {
    GoalList->Refresh();
    DailyRewardChestList->Refresh();
    WeeklyRewardChestList->Refresh();
    RefreshGoalPoints();
    RefreshTimers();
}

// Anything left to collect holds up the day, but the week only once it is over too. With a goal of
// Monday uncollected on Tuesday, the daily line asks to collect while the weekly one still counts
// down.
void PopupGoalsDailyUI::RefreshTimers() {
    bool isWaiting = MainGameGoalManager::Instance()->LeftToCollect() > 0;
    DailyRefreshInLabel->SetText(TimerText("daily-timer", "Daily goals reset in: {0}",
                                           MainGameGoalManager::TimeSpanUntilDailyGoalReset(), isWaiting));
    WeeklyRefreshInLabel->SetText(TimerText("weekly-timer", "Weekly goals reset in: {0}",
                                            MainGameGoalManager::TimeSpanUntilWeeklyGoalReset(),
                                            isWaiting && MainGameGoalManager::IsWeekOver()));
}

void PopupGoalsDailyUI::RefreshGoalPoints() {
    int today = gameState()->DailyGoalPointBalance;
    if (TodayPointLabel) TodayPointLabel->SetText(std::to_string(today));
    if (WeeklyPointLabel) WeeklyPointLabel->SetText(std::to_string(gameState()->WeeklyGoalPointBalance));
    // Setting the bar now would make it jump to the end of the running tween.
    if (filling.Running()) return;
    DailyChestProgressBarFill->SetValue(ShareOfBar(today));
    // The white bar is needed only while points run up, so at rest it is emptied.
    DailyChestProgressBarFillWhite->SetValue(0);
}

// Expects the balance to hold the new points already. With a last chest at 100 points, a balance
// of 60 and a delta of 20, the white bar stands at 0.6 at once and the other runs from 0.4 to 0.6.
void PopupGoalsDailyUI::GameEvents_OnGoalPointsEarned(int delta, const std::string&) {
    int today = gameState()->DailyGoalPointBalance;
    auto fill = [this](float share) { DailyChestProgressBarFill->SetValue(share); };
    // A second gain cuts the first short and starts from today - delta, which is where the first
    // would have ended.
    filling.Stop();
    filling = StartTween(ValueTo(object(), ShareOfBar(today - delta), ShareOfBar(today), fill), fillSeconds,
                         EaseType::Linear);
    filling.OnEnd([this] {
        // Let go of first, so that the Running check in RefreshGoalPoints cannot keep the final
        // values from being set.
        filling = {};
        RefreshGoalPoints();
    });
    DailyChestProgressBarFillWhite->SetValue(ShareOfBar(today));
    RefreshGoalPoints();
}

// The last chest in the list counts as the full bar, so the list must end with the one that needs
// the most points. No chests give 0, the floor of 1 prevents a division by zero, and more points
// than needed give a share above 1.
float PopupGoalsDailyUI::ShareOfBar(int points) {
    auto chests = MainGameGoalManager::Chests("daily");
    return chests.empty() ? 0 : float(points) / float(std::max(1, chests.back()->RequiredPoints()));
}

// Can be asked before there is a goal manager, and is then 0.
int PopupGoals::GoalsPendingCount() {
    auto goals = MainGameGoalManager::Instance();
    return goals ? goals->PendingClaimCount() : 0;
}

void PopupGoals::Start() { MainGameGoalManager::OnGoalsReplaced.Add(this, &PopupGoals::OnGoalsReplaced); }

void PopupGoals::OnGoalsReplaced() {
    // A closed popup needs no redraw, since OnShow does a full one.
    if (IsVisible()) DailyUI->Refresh();
}

void PopupGoalsTabButton::SetSelected(bool selected) {
    mSelected = selected;
    ShowIfSelected->SetActive(selected);
    float brightness = selected ? 1 : 0.5f;
    GetBelow<UILabel>()->SetColor({brightness, brightness, brightness, 1});
}
