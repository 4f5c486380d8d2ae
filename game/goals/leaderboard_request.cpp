#include "game/goals/leaderboard_request.h"

#include "game/data/state/tournament_event_state.h"

void LeaderboardRequest::Send(std::string_view action, const Fields& fields, ApiCallback callback) {
    if (std::exchange(isPending, true)) return;
    auto request = std::make_shared<ApiRequest>("players/tournament/" + std::string(action));
    for (auto& [name, value] : fields) request->AddField(name, value);
    request->Callback = [this, asker = Ref(&owner),
                         callback = std::move(callback)](const ApiResponse& response) {
        if (!asker) return;
        isPending = false;
        callback(response);
    };
    request->Send();
}

void LeaderboardRequest::Send(std::string_view action, const TournamentEventState& board,
                              const Fields& fields, ApiCallback callback) {
    Fields all{{"eventId", board.Key}, {"leaderboardId", board.LeaderboardId}};
    for (auto& [name, value] : fields) all[name] = value;
    Send(action, all, std::move(callback));
}
