#pragma once

#include <optional>

#include "engine/data/dynamic_value.h"
#include "game/data/config/rows.h"
#include "game/data/state/goal_slot_state.h"
#include "game/data/state/tournament_leaderboard_state.h"

class ApiResponse;
struct LootBoxSetting;
struct TournamentEventRewardSetting;
struct TournamentEventSetting;

// A tournament that the player takes part in, or the leaderboard of an event.
class TournamentEventState : public SavedRecord {
public:
    explicit TournamentEventState(std::string_view key = {}) : Key(key) {}

    OrNull<std::string> Key;
    int64_t JoinedTimestamp = 0;  // 0: not joined
    bool HasCollectedRewards = false;
    std::vector<Shared<GoalSlotState>> GoalSlots;
    bool HasSeenTutorial = false;
    bool HasSeenNamePopup = false;
    bool HasSeenEventCountdownInterstitial = false;
    bool HasSeenTournamentStartedInterstitial = false;
    int SessionCountAtStart = 0;
    int GemsSpentInEvent = 0;
    int TotalGoalsCleared = 0;
    double Points = 0;  // as the last leaderboard told it
    int TournamentViewCount = 0;
    int HowToEarnCount = 0;
    OrNull<std::string> AssignedTier;
    OrNull<std::string> LeaderboardId;
    Shared<TournamentLeaderboardState> Leaderboard;
    Shared<TournamentLeaderboardState> Friendboard;

    // Of this run only: what came of asking for the last ranks.
    bool hasFinalRank = false;
    int finalRankFailures = 0;

    static void Fields(auto& f) {
        using S = TournamentEventState;
        f("k", &S::Key)("sts", &S::JoinedTimestamp)("hcr", &S::HasCollectedRewards)("gs", &S::GoalSlots);
        f("hst", &S::HasSeenTutorial)("hsn", &S::HasSeenNamePopup);
        f("hseci", &S::HasSeenEventCountdownInterstitial)("hstsi", &S::HasSeenTournamentStartedInterstitial);
        f("scs", &S::SessionCountAtStart)("gsie", &S::GemsSpentInEvent)("tgc", &S::TotalGoalsCleared);
        f("p", &S::Points)("tvc", &S::TournamentViewCount)("htec", &S::HowToEarnCount);
        f("at", &S::AssignedTier)("li", &S::LeaderboardId)("lb", &S::Leaderboard)("fb", &S::Friendboard);
        f.Computed("PlayerRank", &S::PlayerRank);
    }

    // The player's place on the leaderboard, 1 being the best; 0 without one.
    int PlayerRank() const { return Leaderboard ? Leaderboard->PlayerRank : 0; }
    double PlayerScore() const { return Leaderboard ? Leaderboard->PlayerScore : 0; }

    const std::string& TournamentId() const { return Key; }
    Ptr<const TournamentEventSetting> TournamentSetting() const;
    // The cash leaderboard of an event, not a tournament.
    bool IsLeaderboardEvent() const { return Key.find("event") != std::string::npos; }
    bool IsLive() const;
    int64_t TimeRemaining() const;
    int64_t EndTimestamp() const;
    bool HasTournamentEnded() const;

    bool HasJoinedTournament() const { return JoinedTimestamp > 0; }
    int64_t TimeInEvent() const;
    int64_t EventTimeLeftWhenJoined() const { return EndTimestamp() - JoinedTimestamp; }
    int EventSessionNumber() const;
    bool HasUncollectedRewards() const;
    // The rewards go by the rank at the end. They wait for a board from after it until the backend says no or
    // has failed a few times; then the last known rank counts.
    bool IsFinalRankAwaited() const;
    // What analytics events tell a tournament by.
    DynamicValue::Object StatProperties() const;

    int64_t LastLeaderboardUpdateTs() const { return Leaderboard ? Leaderboard->UpdatedTs : 0; }
    int64_t LastFriendboardUpdateTs() const { return Friendboard ? Friendboard->UpdatedTs : 0; }

    // What the ranks win: for the player's rank, the next better one, the best and the worst.
    Rows<TournamentEventRewardSetting> Rewards() const;
    Ptr<const TournamentEventRewardSetting> CurrentRewardSetting() const;
    Ptr<const TournamentEventRewardSetting> NextRewardSetting() const;
    Ptr<const TournamentEventRewardSetting> FirstRewardSetting() const;
    Ptr<const TournamentEventRewardSetting> LastRewardSetting() const;
    // Nothing without a score or a reward for the rank.
    std::optional<LootBoxSetting> GetEarnedRewardsLootBox() const;

    // The backend has answered, but has no leaderboard to give.
    static bool IsRefusal(const ApiResponse& response);
    // Take over a leaderboard that the backend has sent; false when it sent none.
    bool UpdateLeaderboardFromServer(const ApiResponse& response, bool isEventCashLeaderboard);
    bool UpdateFriendLeaderboardFromServer(const ApiResponse& response, bool isEventCashLeaderboard);

private:
    void NoteFinalRank(const ApiResponse& response, bool isRenewed);
};
