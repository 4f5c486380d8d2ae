/*
 * Asks the backend for a group and, if it gets one, starts the player's record of the tournament
 * afresh. Send hands a copy of the join to the request; when the reply comes, Conclude turns it
 * into a result, Enter writes a successful one into the record, and the callback is called last.
 * So a callback that hears of success finds the record already filled.
 */
#include "game/goals/tournament_join.h"

#include "game/account/popup_choose_name.h"
#include "game/app/analytics_manager.h"
#include "game/core/json_helper.h"
#include "game/core/time_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/profile_state.h"
#include "game/data/state/tournament_event_state.h"
#include "services/services.h"

JoinTournamentResult JoinTournamentResult::FromApiResponse(const ApiResponse& response) {
    JoinTournamentResult result;
    // The error text alone doesn't make a failure: Success looks only at the group's id, which is
    // read from the reply either way.
    if (response.Error() != ApiError::None)
        result.Error = response.Get("error").Text(
            Language::Lookup("tournament_join_error", "Error joining tournament, try again later"));
    result.AssignedLeaderboardId = response.Get("groupId").Text();
    result.Nickname = response.Get("nickname").Text();
    // The leaderboard comes as JSON text within the reply and is parsed on its own; without that
    // key the pointer stays null.
    if (response.ContainsKey("leaderboard"))
        result.Leaderboard =
            JsonHelper::Deserialize<TournamentLeaderboardState>(response.Get("leaderboard").Text());
    return result;
}

// The group's id stays empty, and by that Success knows a refusal.
JoinTournamentResult JoinTournamentResult::Refused(std::string error) {
    JoinTournamentResult result;
    result.Error = std::move(error);
    return result;
}

void TournamentJoin::Send(LeaderboardRequest& request, JoinCallback callback) const {
    // The "state" is the text stored in the preferences, not one built here from the live game
    // state.
    LeaderboardRequest::Fields fields{
        {"eventId", Record->Key},
        {"nickname", gameState()->PlayerName},
        {"tierId", Tier},
        {"state", services().preferences.GetText(GameStateSaveManager::GameDataPrefsKey)},
        {"avatar", ProfileState::GetAvatarSelectionFromGameState()},
    };
    // The lambda owns a copy of the join, since the reply may come after this object is gone.
    // Record is shared, so the copy still writes to the same record.
    request.Send("autoJoin", fields,
                 [join = *this, callback](auto& reply) { callback(join.Conclude(reply)); });
}

JoinTournamentResult TournamentJoin::Conclude(const ApiResponse& response) const {
    auto result = JoinTournamentResult::FromApiResponse(response);
    // A refusal is built anew, which drops the text from FromApiResponse: a reply with an "error"
    // key gives its "message", any other gives Failure.
    if (!result.Success())
        return JoinTournamentResult::Refused(response.ContainsKey("error") ? response.Get("message").Text()
                                                                           : Failure);
    Enter(result);
    return result;
}

void TournamentJoin::Enter(const JoinTournamentResult& result) const {
    // The record is filled before the analytics event is made, because the event reads its time
    // left back from it.
    Record->JoinedTimestamp = TimeManager::Time();
    Record->LeaderboardId = result.AssignedLeaderboardId;
    Record->Leaderboard = result.Leaderboard;
    Record->SessionCountAtStart = gameState()->SessionCount;
    // Counts from zero for each join; TournamentScoreManager raises it with each accepted score.
    Record->TotalGoalsCleared = 0;
    Record->HasSeenTutorial = false;
    Record->AssignedTier = Tier;
    AnalyticsManager::NewStatCall(StatName)
        .Add("tournament_id", Record->TournamentId())
        .Add("tournament_tier", Tier)
        .Add("tournament_time_left", Record->EventTimeLeftWhenJoined())
        .Add("tournament_leaderboard", result.AssignedLeaderboardId)
        .Add("highest_location", GameStateQuery::HighestUnlockedLocation())
        .Send();
    // The backend's nickname is taken only while the player has not set a name, and never when it
    // is empty.
    if (!gameState()->HasSetPlayerName && !result.Nickname.empty())
        PopupChooseName::CreatePlayerName(result.Nickname, true);
}
