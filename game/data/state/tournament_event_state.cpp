/*
 * Tells how a tournament or event leaderboard stands for the player: whether it is over, what the
 * rank earns and whether that rank is final. Times and reward rows come from the configuration or
 * the active event, rank and score from boards that the backend sends. UpdateLeaderboardFromServer
 * handles a ban first, then takes over the board, then judges whether the rank is final, and
 * copies the score last. CurrentRewardSetting and NextRewardSetting read the rank of the board in
 * play, which need not be the one held by the state they are called on.
 */
#include "game/data/state/tournament_event_state.h"
#include "game/core/api_response.h"
#include "game/core/json_helper.h"

#include "game/core/time_manager.h"
#include "game/data/config/event_trophy_type.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/loot_box_setting.h"
#include "game/data/config/rows/tournament_event_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/goals/event_leaderboard_manager.h"
#include "game/goals/tournament_event_manager.h"

namespace {

// The third failed answer after the end stops the wait for a final rank.
constexpr int mostFinalRankFailures = 3;

// The row for a rank, or the end.
auto RowFor(const Rows<TournamentEventRewardSetting>& rows, int rank) {
    // Both ends belong to the row: one for 4 to 10 covers rank 4 and rank 10.
    return std::ranges::find_if(rows,
                                [&](auto* row) { return row->RankMin <= rank && rank <= row->RankMax; });
}

// The rank that the rewards go by is that of the board in play, whatever board asks.
std::optional<int> RankInPlay(bool isLeaderboardEvent) {
    auto state = isLeaderboardEvent ? EventLeaderboardManager::ActiveEventLeaderboardState()
                                    : TournamentEventManager::UncollectedOrActiveTournamentState();
    // Empty means that there is no board at all; a board without a rank still returns its number,
    // and the caller finds no row for it unless one covers it.
    if (!state || !state->Leaderboard) return {};
    return state->Leaderboard->PlayerRank;
}

// Takes over the leaderboard in an answer of the backend. A hollow one, which doesn't tell the player's rank,
// replaces none that does.
bool Renew(Shared<TournamentLeaderboardState>& known, const ApiResponse& response) {
    if (!response.ContainsKey("leaderboard")) return false;
    Shared board = JsonHelper::Deserialize<TournamentLeaderboardState>(response.Get("leaderboard").Text());
    // A board with rank 0 can't replace one with rank 12, but it is taken when nothing is known
    // yet or the known board has no rank either.
    if (!board || (board->PlayerRank <= 0 && known && known->PlayerRank > 0)) return false;
    board->UpdatedTs = TimeManager::Time();
    // The pointer is swapped and the old board left as it was, so whoever still holds that one
    // sees no change.
    known = board;
    return true;
}

}  // namespace

Ptr<const TournamentEventSetting> TournamentEventState::TournamentSetting() const {
    return gameSettingsManager()->FindTournament(Key);
}

bool TournamentEventState::IsLive() const {
    auto setting = TournamentSetting();
    return setting && setting->IsLive();
}

int64_t TournamentEventState::TimeRemaining() const {
    auto setting = TournamentSetting();
    return setting ? setting->TimeRemaining() : 0;
}

int64_t TournamentEventState::EndTimestamp() const {
    if (IsLeaderboardEvent()) {
        auto event = EventManager::ActivePlayerEvent();
        return event ? event->EndTimestamp() : TimeManager::MinTimeValue;
    }
    auto setting = TournamentSetting();
    return setting ? setting->EndTimestamp : TimeManager::MinTimeValue;
}

// Without an event or a setting the end is MinTimeValue, so a tournament that the configuration
// has lost counts as ended.
bool TournamentEventState::HasTournamentEnded() const { return TimeManager::Time() >= EndTimestamp(); }

int64_t TournamentEventState::TimeInEvent() const { return TimeManager::TimeSince(JoinedTimestamp); }

int TournamentEventState::EventSessionNumber() const {
    // The session in which it started is number 1: a start at 40 and a count of 42 give 3.
    return gameState()->SessionCount - SessionCountAtStart + 1;
}

bool TournamentEventState::HasUncollectedRewards() const {
    return HasJoinedTournament() && HasTournamentEnded() && !HasCollectedRewards && PlayerScore() > 0;
}

bool TournamentEventState::IsFinalRankAwaited() const {
    // A banned player isn't kept waiting for a rank.
    return HasTournamentEnded() && !hasFinalRank && !gameState()->IsTournamentBanned;
}

DynamicValue::Object TournamentEventState::StatProperties() const {
    return {
        {"tournament_id", Key}, {"tournament_tier", AssignedTier}, {"tournament_leaderboard", LeaderboardId}};
}

Rows<TournamentEventRewardSetting> TournamentEventState::Rewards() const {
    auto setting = TournamentSetting();
    if (!setting) return {};
    return gameSettingsManager()->FindTournamentRewardsByTier(setting->RewardGroup, AssignedTier);
}

Ptr<const TournamentEventRewardSetting> TournamentEventState::CurrentRewardSetting() const {
    auto rank = RankInPlay(IsLeaderboardEvent());
    if (!rank) return nullptr;
    auto setting = TournamentSetting();
    // An event leaderboard takes the common reward rows even if a setting is found for its key.
    auto rows = setting && !IsLeaderboardEvent() ? setting->Rewards()
                                                 : gameSettingsManager()->GetLeaderboardRewardSettings();
    auto row = RowFor(rows, *rank);
    return row == rows.end() ? nullptr : *row;
}

Ptr<const TournamentEventRewardSetting> TournamentEventState::NextRewardSetting() const {
    auto rank = RankInPlay(IsLeaderboardEvent());
    if (!rank) return nullptr;
    auto setting = TournamentSetting();
    auto rows = setting ? setting->Rewards() : gameSettingsManager()->GetLeaderboardRewardSettings();
    auto row = RowFor(rows, *rank);
    // The row before is the next better one, which needs rows ordered from the best rank down.
    // With rows for 1, 2 to 3 and 4 to 10, rank 5 gets the row for 2 to 3. The first row has
    // nothing before it, so it gives null.
    return row == rows.end() || row == rows.begin() ? nullptr : *std::prev(row);
}

Ptr<const TournamentEventRewardSetting> TournamentEventState::FirstRewardSetting() const {
    auto setting = TournamentSetting();
    auto rows = setting ? setting->Rewards() : Rows<TournamentEventRewardSetting>();
    return rows.empty() ? nullptr : rows.front();
}

Ptr<const TournamentEventRewardSetting> TournamentEventState::LastRewardSetting() const {
    auto setting = TournamentSetting();
    auto rows = setting ? setting->Rewards() : Rows<TournamentEventRewardSetting>();
    return rows.empty() ? nullptr : rows.back();
}

std::optional<LootBoxSetting> TournamentEventState::GetEarnedRewardsLootBox() const {
    // A rank alone earns nothing; the player must have scored.
    auto reward = PlayerScore() > 0 ? CurrentRewardSetting() : nullptr;
    if (!reward) return {};

    LootBoxSetting box;
    box.Id = Key + "_rewards";
    box.TargetLocationId = "1";
    int rank = PlayerRank();
    // Rank 1 takes the value one below Trophy4 and rank 3 the value three below, so the order of
    // those enumerators matters. Other ranks, 0 included, get Crate3.
    auto look =
        rank >= 1 && rank <= 3 ? CrateSkinType(int(CrateSkinType::Trophy4) - rank) : CrateSkinType::Crate3;
    if (EventTrophyType::IsTrophyCrate(look)) box.CratePrefab = "Trophy Crate";
    for (auto& drop : reward->Rewards) {
        auto entry = LootBoxEntrySetting::CreateFromEventReward(drop, box.Id, look);
        // Rewards that yield no table are left out, so the box can come back without entries.
        if (!entry.TableId.empty()) box.BoxEntries.push_back(std::move(entry));
    }
    return box;
}

bool TournamentEventState::IsRefusal(const ApiResponse& response) {
    // The backend answered but sent no board. A request that failed is not a refusal.
    return response.Success() && !response.ContainsKey("leaderboard");
}

bool TournamentEventState::UpdateLeaderboardFromServer(const ApiResponse& response,
                                                       bool isEventCashLeaderboard) {
    // The key's presence is enough, whatever its value. The board, the points and the final rank
    // stay untouched.
    if (response.ContainsKey("banned")) {
        gameState()->IsTournamentBanned = true;
        if (auto tournaments = TournamentEventManager::Instance()) tournaments->OnPlayerBannedChanged();
        if (auto events = EventLeaderboardManager::Instance()) events->OnPlayerBannedChanged();
        return false;
    }
    bool isRenewed = Renew(Leaderboard, response);
    // Called even when no board was taken over, because refusals and failures can end the wait
    // too.
    NoteFinalRank(response, isRenewed);
    if (!isRenewed) return false;
    Points = Leaderboard->PlayerScore;
    // Comes last, so that listeners find the new board and points in place.
    if (isEventCashLeaderboard) GameEvents::Trigger_OnEventLeaderboardDataUpdated(Leaderboard.get());
    return true;
}

// An answer to what was asked before the end may be older than the end.
void TournamentEventState::NoteFinalRank(const ApiResponse& response, bool isRenewed) {
    // Goes by when the request was sent: with the end at 1000, an answer at 1005 that took 10 was
    // asked for at 995 and is ignored.
    if (TimeManager::Time() - WholePart<int64_t>(response.RequestTime()) < EndTimestamp()) return;
    // The counter rises only for answers that neither renewed the board nor were refusals, since
    // the earlier conditions cut the test short.
    if (isRenewed || IsRefusal(response) || ++finalRankFailures >= mostFinalRankFailures) hasFinalRank = true;
}

bool TournamentEventState::UpdateFriendLeaderboardFromServer(const ApiResponse& response, bool) {
    // Replaces only the friends' board; bans, points and the final rank are left to the main one.
    return Renew(Friendboard, response);
}
