#pragma once

#include "game/data/state/goal_slot_state.h"
#include "game/data/state/tournament_leaderboard_state.h"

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
};
