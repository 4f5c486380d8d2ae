/*
 * Sends a component's questions about leaderboards and lets one be under way at a time. The
 * pending flag is set on sending and cleared by the answer, just before the caller's callback
 * runs. Settle can wait for the latest request for a limited time.
 */
#include "game/goals/leaderboard_request.h"

#include <chrono>
#include <thread>

#include "game/data/state/tournament_event_state.h"
#include "game/goals/leaderboard_texts.h"
#include "services/services.h"

void LeaderboardRequest::Send(std::string_view action, const Fields& fields, ApiCallback callback) {
    if (std::exchange(isPending, true)) return;
    auto request = std::make_shared<ApiRequest>("players/tournament/" + std::string(action));
    for (auto& [name, value] : fields) request->AddField(name, value);
    request->Callback = [this, asker = Ref(&owner),
                         callback = std::move(callback)](const ApiResponse& response) {
        // This check comes first because this object may be gone along with its owner, and the
        // next line writes to it.
        if (!asker) return;
        // Cleared before the callback, so that the callback can send the next question itself.
        isPending = false;
        callback(response);
    };
    request->Send();
    latest = request;
}

void LeaderboardRequest::Settle(double seconds) const {
    auto now = std::chrono::steady_clock::now;  // the game's clock may be a stepped one
    auto patience = now() + std::chrono::duration<double>(seconds);
    // Only a weak pointer is kept, so a request that no longer exists ends the wait at once. While
    // waiting, the lock keeps it alive, and the services are pumped between looks.
    for (auto request = latest.lock(); request && !request->DidFinish() && now() < patience;) {
        services().Pump();
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
    }
}

void LeaderboardRequest::Send(std::string_view action, const TournamentEventState& board,
                              const Fields& fields, ApiCallback callback) {
    Fields all{{"eventId", board.Key}, {"leaderboardId", board.LeaderboardId}};
    // The caller's fields may replace the two ids above, but not the score, which is set after
    // them.
    for (auto& [name, value] : fields) all[name] = value;
    all["scoreSoFar"] = LeaderboardTexts::InFull(board.Points);
    Send(action, all, std::move(callback));
}
