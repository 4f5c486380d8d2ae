/*
 * A row that gives a loot box for goal points, within a range of locations.
 */
#pragma once

#include <string>

// A chest for goal points.
struct GoalRewardScheduleSetting {
    std::string Id;
    std::string GoalType;
    std::string LootBoxId;
    int BaseRequiredPoints = 0;
    int MaxLocation = 0;
    int MinLocation = 0;

    int RequiredPoints() const { return BaseRequiredPoints; }
    // Matches exact lower-case text; any other type is neither daily nor weekly.
    bool IsDaily() const { return GoalType == "daily"; }
    bool IsWeekly() const { return GoalType == "weekly"; }

    static void Fields(auto& f) {
        using S = GoalRewardScheduleSetting;
        f("i", &S::Id)("t", &S::GoalType)("lb", &S::LootBoxId)("rp", &S::BaseRequiredPoints);
        f("mx", &S::MaxLocation)("ml", &S::MinLocation);
    }
};
