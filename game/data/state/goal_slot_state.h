#pragma once

#include "game/data/state/goal_state.h"

class IGoalManager;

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

    bool IsAdvisorSlot() const { return Index == 0 || mIsAdvisorSlot; }
    bool IsAssigned() const { return GoalState != nullptr; }
    bool IsReadyToClaim();
    void Claim();
    void MarkAsSeen() { HasSeen = true; }

    // Both give the goal that the slot then holds.
    Ptr<::GoalState> AssignGoal(Ptr<const GoalSetting> setting);
    Ptr<::GoalState> AssignRandomGoal(IGoalManager& goalManager);

    // The slot stays empty for a while after its goal was claimed.
    std::string CooldownTimerId() const;
    double GoalSlotCooldownTime() const;
};
