/*
 * Decides whether a saved leaderboard can be shown as it is or has to be fetched first. Run either
 * fills at once or sends a request, stores the answer in the board and then fills. The kind
 * chooses the backend action, the timestamp that counts and the method that stores the answer.
 */
#include "game/goals/leaderboard_refresh.h"

#include "game/core/time_manager.h"
#include "game/goals/leaderboard_texts.h"
#include "game/ui/overlay_message.h"

namespace {

constexpr int64_t freshSeconds = 30;

}  // namespace

void LeaderboardRefresh::Run(Shared<TournamentEventState> board, std::function<void()> fill) {
    // A call made while an answer is awaited is dropped together with its `fill`; only the first
    // caller's runs.
    if (IsPending()) return;
    if (IsFresh(*board)) return fill();

    LeaderboardRequest::Fields fields;
    if (kind == Kind::Event) fields["isFull"] = "1";
    auto onReply = [this, board, fill](const ApiResponse& response) {
        // After a failure `fill` still runs, and shows the board as it was saved.
        if (!Store(*board, response)) overlayMessage()->Show(LeaderboardTexts::UpdateFailed());
        fill();
    };
    request.Send(kind == Kind::Friends ? "friendboard" : "leaderboard", *board, fields, onReply);
}

bool LeaderboardRefresh::IsFresh(const TournamentEventState& board) const {
    int64_t stored =
        kind == Kind::Friends ? board.LastFriendboardUpdateTs() : board.LastLeaderboardUpdateTs();
    // Once the tournament has ended, age no longer counts. The friends' board is then asked for at
    // each Run, the other kinds only until the final rank is there.
    if (board.HasTournamentEnded()) return kind != Kind::Friends && !board.IsFinalRankAwaited();
    return TimeManager::TimeSince(stored) <= freshSeconds;
}

bool LeaderboardRefresh::Store(TournamentEventState& board, const ApiResponse& response) const {
    return kind == Kind::Friends ? board.UpdateFriendLeaderboardFromServer(response, true)
                                 : board.UpdateLeaderboardFromServer(response, kind == Kind::Event);
}
