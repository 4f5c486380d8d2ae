#pragma once

#include <string>

class EventState;

// How far a tester has come in an event, as one row of the designers' worksheet. The sheet has columns for
// things that the game doesn't measure; they stay 0 or empty.
struct EventStatsSnapshot {
    int SessionNumber = 0;
    float HoursSinceEventStart = 0, HoursRemainInEvent = 0;
    int FreeSeedsCount = 0, TotalSeedsCount = 0, RowCount = 0;
    int RenovationLevel = 1;
    std::string TimeToNextRow, TimeToNextRoom, TimeToNextBottlerMilestone, TimeToNextDispensaryMilestone;
    double GromRoomProfitPerSecond = 0, BottlerProfitPerSecond = 0, DispensaryProfitPerSecond = 0;
    double ProfitPerSecond = 0;
    int TokinBalance = 0, SkillPointBalance = 0;
    int GemsSpent = 0;
    float IAPSpent = 0;
    int AdsWatched = 0;
    double EventCashEarned = 0;
    int RewardEarnedCount = 0;
    std::string StateSnapshotId, Notes;

    // Changes nothing in the saved game, also where the event's shop is gone.
    static EventStatsSnapshot FromEventState(const EventState& event);
    std::string ToTabSeparated() const;
};
