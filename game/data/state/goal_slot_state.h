#pragma once

#include "game/data/state/goal_state.h"

// A numbered place for one goal at a time.
class GoalSlotState : public SavedRecord {
public:
    int Index = 0;
    OrNull<std::string> PreviousGoalType;
    Shared<::GoalState> GoalState;
    bool HasSeen = false;
    bool HasClaimed = false;
    bool IsTournamentGoalSlot = false;
    bool mIsAdvisorSlot = false;

    static void Fields(auto& f) {
        using S = GoalSlotState;
        f("idx", &S::Index)("pgt", &S::PreviousGoalType)("gs", &S::GoalState)("hssa", &S::HasSeen);
        f("hc", &S::HasClaimed)("itg", &S::IsTournamentGoalSlot)("ias", &S::mIsAdvisorSlot);
    }
};
