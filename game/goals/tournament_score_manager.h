#pragma once

#include "game/core/base_game_manager.h"

class GoalState;

// Brings the points of tournament goals to the backend.
class TournamentScoreManager : public BaseGameManager<TournamentScoreManager> {
public:
    virtual void SubmitScoreForGoal(GoalState& goalState) = 0;
};
