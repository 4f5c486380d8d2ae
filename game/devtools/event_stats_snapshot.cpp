/*
 * Turns the state of an event into one line of text for the worksheet. FromEventState copies the
 * event's counters and adds the level and earnings of its shop if that has a state; ToTabSeparated
 * then writes the columns, with two decimals for hours and money spent and letter suffixes for the
 * large amounts. Columns are told apart by position alone, so a new or moved one shifts those
 * behind it.
 */
#include "game/devtools/event_stats_snapshot.h"

#include <cstdio>

#include "game/core/number_format.h"
#include "game/core/time_manager.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"

namespace {

// The seconds become a float before the division, so 5400 gives 1.5 and not 1.
float Hours(int64_t seconds) { return float(seconds) / 3600; }

// "1,234.50"
std::string TwoDecimals(float value) {
    // The largest float has 39 digits before the point, so with two decimals it still fits, and
    // the length that snprintf returns is that of the whole text.
    char digits[64];
    std::string text(digits, size_t(std::snprintf(digits, sizeof digits, "%.2f", std::abs(value))));
    // The first comma belongs three digits left of the point: "1234.50" has 7 characters, so it
    // goes in at 1, while "123.45" gives 0 and gets none. Going from right to left keeps the
    // remaining positions valid after an insertion.
    for (int at = int(text.size()) - 6; at > 0; at -= 3) text.insert(size_t(at), ",");
    // The sign is added last, because a minus counted among the digits would turn -123.45 into
    // "-,123.45".
    return value < 0 ? "-" + text : text;
}

// "1.23M"
std::string Big(double value) { return Replaced(NumberFormat::LetterSuffix(value, 2, true, -1), " ", ""); }

}  // namespace

EventStatsSnapshot EventStatsSnapshot::FromEventState(const EventState& event) {
    EventStatsSnapshot snapshot{.SessionNumber = event.EventSessionNumber(),
                                .HoursSinceEventStart = Hours(TimeManager::TimeSince(event.StartedTimestamp)),
                                .HoursRemainInEvent = Hours(event.TimeRemaining()),
                                .ProfitPerSecond = GameStateQuery::LocationProfitPerSecond(event.Key),
                                .GemsSpent = event.GemsSpentInEvent,
                                .IAPSpent = event.MoneySpentInEvent,
                                .AdsWatched = event.AdsWatchedInEvent,
                                .RewardEarnedCount = event.TotalRewardsEarned()};
    // Without a state for the shop, the level stays at its default of 1 and the earnings at 0.
    if (auto location = GameAccess::gameState()->FindLocationState(event.Key)) {
        snapshot.RenovationLevel = location->DisplayPrestigeLevel();
        snapshot.EventCashEarned = location->LifeTimeEarning;
    }
    return snapshot;
}

std::string EventStatsSnapshot::ToTabSeparated() const {
    using std::to_string;
    std::string row = to_string(SessionNumber);
    // Each of these columns brings its tab in front of it, even when it is empty, so the later
    // ones keep their places. With empty Notes the row ends in a tab.
    for (const std::string& column : {TwoDecimals(HoursSinceEventStart),
                                      TwoDecimals(HoursRemainInEvent),
                                      to_string(FreeSeedsCount),
                                      to_string(TotalSeedsCount),
                                      to_string(RowCount),
                                      to_string(RenovationLevel),
                                      TimeToNextRow,
                                      TimeToNextRoom,
                                      TimeToNextBottlerMilestone,
                                      TimeToNextDispensaryMilestone,
                                      Big(GromRoomProfitPerSecond),
                                      Big(BottlerProfitPerSecond),
                                      Big(DispensaryProfitPerSecond),
                                      Big(ProfitPerSecond),
                                      to_string(TokinBalance),
                                      to_string(GemsSpent),
                                      TwoDecimals(IAPSpent),
                                      to_string(AdsWatched),
                                      Big(EventCashEarned),
                                      to_string(RewardEarnedCount),
                                      StateSnapshotId,
                                      Notes})
        row += "\t" + column;
    return row;
}
