/*
 * Lists the goal, leaderboard and tournament classes that are to be components, with one
 * RegisterComponent call for each. The type is the template argument, so its header has to be
 * included above before the class can be listed. Some headers bring in several of them:
 * PopupGoalsListItem, for one, has no header of its own name.
 */
#include "game/components.h"
#include "game/goals/advisor_goal_manager.h"
#include "game/goals/event_leaderboard_manager.h"
#include "game/goals/event_tournament_active_hud.h"
#include "game/goals/goal_button_controller.h"
#include "game/goals/goal_tournament_active_hud.h"
#include "game/goals/leaderboard_list.h"
#include "game/goals/main_game_goal_manager.h"
#include "game/goals/popup_event_tournament.h"
#include "game/goals/popup_goal_tournament.h"
#include "game/goals/popup_goals.h"
#include "game/goals/popup_goals_chests.h"
#include "game/goals/popup_goals_list.h"
#include "game/goals/popup_tournament_join.h"
#include "game/goals/popup_tournament_rewards.h"
#include "game/goals/popup_tournament_rules.h"
#include "game/goals/tournament_event_manager.h"
#include "game/goals/tournament_goal_manager.h"
#include "game/goals/tournament_goal_progress_alert_manager.h"
#include "game/goals/tournament_rewards_group.h"
#include "game/goals/tournament_score_manager.h"
#include "game/goals/tournament_skin.h"

// A new component of this folder needs its include and a line here. Shared bases stay out:
// GoalSlotEngine is abstract, as RaiseGoalProgress has no body there. Goal processors stay out
// too, because MakeGoalProcessor builds them on demand for a goal.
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
    RegisterComponent<TournamentGoalProgressAlert>();
    RegisterComponent<TournamentGoalProgressAlertManager>();

    RegisterComponent<EventLeaderboardManager>();
    RegisterComponent<TournamentEventManager>();
    RegisterComponent<TournamentScoreManager>();
    RegisterComponent<TournamentSkin>();
    RegisterComponent<EventTournamentActiveHUD>();
    RegisterComponent<GoalTournamentActiveHUD>();

    RegisterComponent<LeaderboardList>();
    RegisterComponent<TournamentLeaderboardRowUI>();
    RegisterComponent<TournamentPlacement>();
    RegisterComponent<TournamentRewardsGroup>();
    RegisterComponent<TournamentGoalList>();
    RegisterComponent<TournamentGoalListItem>();
    RegisterComponent<PopupEventTournament>();
    RegisterComponent<PopupGoalTournament>();
    RegisterComponent<PopupTournamentJoin>();
    RegisterComponent<PopupTournamentRewards>();
    RegisterComponent<PopupTournamentRules>();
}
