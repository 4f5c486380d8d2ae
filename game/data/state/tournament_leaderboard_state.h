#pragma once

#include "game/data/state/saved_record.h"

// A player's line on a leaderboard.
struct TournamentLeaderboardRow {
    OrNull<std::string> PlayerId;
    OrNull<std::string> PictureUrl;
    OrNull<std::string> Avatar;
    OrNull<std::string> Nickname;
    double Score = 0;
    int Rank = 0;
    int64_t UpdatedTs = 0;

    static void Fields(auto& f) {
        using S = TournamentLeaderboardRow;
        f("playerId", &S::PlayerId)("pic", &S::PictureUrl)("avatar", &S::Avatar)("name", &S::Nickname);
        f("score", &S::Score)("rank", &S::Rank)("updatedTs", &S::UpdatedTs);
    }
};

// A leaderboard as the backend last sent it.
class TournamentLeaderboardState : public SavedRecord {
public:
    int64_t UpdatedTs = 0;  // when it arrived
    RecordList<TournamentLeaderboardRow> TopRows;
    RecordList<TournamentLeaderboardRow> SurroundingRows;  // around the player
    RecordList<TournamentLeaderboardRow> AllPlayers;       // of a full board, or one of friends
    int PlayerRank = 0;
    double PlayerScore = 0;

    static void Fields(auto& f) {
        using S = TournamentLeaderboardState;
        f("ts", &S::UpdatedTs)("top", &S::TopRows)("surrounding", &S::SurroundingRows);
        f("allPlayers", &S::AllPlayers)("playerRank", &S::PlayerRank)("playerScore", &S::PlayerScore);
    }
};
