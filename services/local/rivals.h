#pragma once

#include <span>
#include <string>

#include "services/local/contest.h"

// Somebody on a leaderboard.
struct Competitor {
    std::string Id, Name, Avatar;
    double Score = 0;
    bool IsMadeUp = false;
};

// The made-up players who fill a contest's leaderboard, all places but one, the weakest last. A few are keen
// and most drop in now and then; each plays at times of his own. Nothing is kept of them: who they are
// follows from the contest's key and their scores from the time, so these rise while the game is closed too,
// and stand still from the end on.
std::vector<Competitor> RivalsIn(const Contest& contest, int64_t time);

// They are more than there are portraits for them. So of those who are seen together whoever looks like one
// before him gets another.
void TellApart(std::span<Competitor* const> seen);
