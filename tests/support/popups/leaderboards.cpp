/*
 * Stages the leaderboard popups: event and tournament boards, the joining and reward windows, and
 * the rules. Each sample first enters the player through TestLeaderboards, with cash or points
 * that he hasn't earned, and then opens its popup. Compete only enters and scores, and
 * ShowTournament builds on it.
 */
#include "game/goals/popup_event_tournament.h"
#include "game/goals/popup_goal_tournament.h"
#include "game/goals/popup_tournament_join.h"
#include "game/goals/popup_tournament_rewards.h"
#include "game/goals/popup_tournament_rules.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/fast_game.h"
#include "tests/support/popup_samples.h"
#include "tests/support/test_leaderboards.h"

namespace {

void ShowEvent(double cash) {
    TestLeaderboards::JoinEvent(60, cash);
    PopupEventTournament::Instance()->Show();
}

// Hands back the state of the tournament, so that the rules sample can pass it straight on.
TournamentEventState& Compete(int points, std::string_view skinId = "shop-cup") {
    TournamentEventState& tournament = TestLeaderboards::JoinTournament(skinId, 40);
    TestLeaderboards::Score(points);
    return tournament;
}

// The clock moves on only once the score is in: the won sample scores 25000 and then stays away
// for 2 * 86400 seconds, two days. HideAll clears away whatever the return has brought up, before
// the board opens.
void ShowTournament(int points, double secondsLater = 0) {
    Compete(points);
    FastGame::BeAway(secondsLater);
    PopupController::Instance()->HideAll();
    PopupGoalTournament::Instance()->Show();
}

void ShowJoin(std::string_view skinId) {
    TestLeaderboards::JoinTournament(skinId);
    PopupTournamentJoin::Instance()->ShowTournamentJoin();
}

const PopupSamples samples = {
    {"PopupEventTournament", [] { ShowEvent(9e6); }},
    {"PopupEventTournament.friends",
     [] {
         ShowEvent(0);
         PopupEventTournament::Instance()->ShowFriends();
     }},
    {"PopupGoalTournament", [] { ShowTournament(1450); }},
    {"PopupGoalTournament.unranked", [] { ShowTournament(0); }},
    {"PopupGoalTournament.won", [] { ShowTournament(25000, 2 * 86400); }},
    {"PopupTournamentJoin", [] { ShowJoin("shop-cup"); }},
    {"PopupTournamentJoin.crates", [] { ShowJoin("crate-cup"); }},
    {"PopupTournamentRules", [] { PopupTournamentRules::Instance()->ShowRules(Compete(1250)); }},
    {"PopupTournamentRules.event",
     [] { PopupTournamentRules::Instance()->ShowRules(TestLeaderboards::JoinEvent(60, 9e6)); }},
    {"PopupTournamentRewards",
     [] {
         Compete(0);
         PopupTournamentRewards::Instance()->ShowTournamentRewards(false);
     }},
};

}  // namespace
