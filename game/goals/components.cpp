#include "game/components.h"
#include "game/goals/advisor_goal_manager.h"
#include "game/goals/event_leaderboard_manager.h"
#include "game/goals/goal_button_controller.h"
#include "game/goals/main_game_goal_manager.h"
#include "game/goals/popup_goals.h"
#include "game/goals/popup_goals_chests.h"
#include "game/goals/popup_goals_list.h"
#include "game/goals/tournament_event_manager.h"
#include "game/goals/tournament_goal_manager.h"

void RegisterGoalsComponents() {
    RegisterComponent<AdvisorGoalManager>();
    RegisterComponent<GoalButtonController>();
    RegisterComponent<MainGameGoalManager>();
    RegisterComponent<PopupGoals>();
    RegisterComponent<PopupGoalsChestUI>();
    RegisterComponent<PopupGoalsDailyChestList>();
    RegisterComponent<PopupGoalsDailyUI>();
    RegisterComponent<PopupGoalsList>();
    RegisterComponent<PopupGoalsListItem>();
    RegisterComponent<PopupGoalsTabButton>();
    RegisterComponent<PopupGoalsWeeklyChestList>();
    RegisterComponent<TournamentGoalManager>();

    RegisterComponent<EventLeaderboardManager>();
    RegisterComponent<TournamentEventManager>();
}
