/*
 * Turns a player's progress into named text columns for a table row. Each record lists its columns
 * once, in its Fields template, as pairs of a name and a member pointer. FromObject passes a
 * ColumnCollector to that list, which writes each value as text, and then takes out the names the
 * caller wants ignored. The player's own numbers and the numbers of each location are separate
 * records, so one player snapshot carries a list of location snapshots beside its plain fields.
 */
#pragma once

#include "engine/data/numbers.h"
#include "engine/data/ordered_map.h"
#include "engine/object/object.h"

class GameState;
class GrowLocationState;

// One shop's columns in a player's statistics.
struct LocationStatsSnapshot {
    std::string LocationId;
    int PrestigeLevel = 0;
    double TimeToNextRow = 0, TimeToNextDispensaryMilestone = 0, TimeUntilNextBottlingMilestone = 0;
    double TimeSinceBottleneckSwitch = 0;

    // The result is a copy of plain values, apart from the location's live state.
    static LocationStatsSnapshot FromLocationState(const GrowLocationState& location);

    // The parameter is a template so that one list can serve different visitors. A member missing
    // here gets no column, and the compiler says nothing about it, so a new field has to be added
    // in both places.
    static void Fields(auto& f) {
        using S = LocationStatsSnapshot;
        f("LocationId", &S::LocationId)("PrestigeLevel", &S::PrestigeLevel);
        f("TimeToNextRow", &S::TimeToNextRow);
        f("TimeToNextDispensaryMilestone", &S::TimeToNextDispensaryMilestone);
        f("TimeUntilNextBottlingMilestone", &S::TimeUntilNextBottlingMilestone);
        f("TimeSinceBottleneckSwitch", &S::TimeSinceBottleneckSwitch);
    }
};

// A player's progress as one line of a table, whose header is made of the fields' names. Columns for what the
// game doesn't measure stay 0.
struct PlayerStatsSnapshot {
    using Columns = OrderedMap<std::string, std::string>;

    struct DictionaryUtil {
        // A record's fields as texts, by name and in their order.
        template <class Record>
        static Columns FromObject(const Record& record,
                                  const std::vector<std::string_view>& ignoreFields = {});
    };

    int RowId = 0;
    std::string Reason, Reason2;
    int SessionNumber = 0;
    double GameplayTime = 0;
    int64_t TimeSinceInstall = 0;
    double USAProfitPerSecond = 0;
    std::string HighestLocationUnlocked;
    double TimeUntilNextLocation = 0;
    int GlobalRowsPlanted = 0, SeedsAvailable = 0, UnlockedStrainsWithSeeds = 0, UnplantedStrainCount = 0;
    double USAUnboostedProfitPerSecond = 0;
    int GemsSpent = 0, GemsPurchased = 0, TokinsSpent = 0, CratesOpened = 0, TotalFreeCratesOpened = 0;
    int TotalUnlockedStrains = 0;
    int UnlockedCommonStrains = 0, UnlockedRareStrains = 0, UnlockedEpicStrains = 0,
        UnlockedLegendaryStrains = 0;
    int HighestLevelCommon = 0, HighestLevelRare = 0, HighestLevelEpic = 0, HighestLevelLegendary = 0;
    int TotalCommonCardsCollected = 0, TotalRareCardsCollected = 0, TotalEpicCardsCollected = 0;
    int TotalGoalPointsCollected = 0, TotalGoalRewardsCollected = 0, TotalGoalsCollected = 0;
    int TotalDeliveriesCollected = 0, TotalAdsWatched = 0;
    std::string CurrentLocation;
    // Left out of Fields on purpose of its type: ColumnCollector can turn only numbers and strings
    // into a text, and a vector named there would not compile.
    std::vector<LocationStatsSnapshot> Locations;

    // Changes nothing in the game.
    static PlayerStatsSnapshot FromGameState(const GameState& game, std::string reason, std::string reason2);

    // Each location's columns follow under its id: "2_PrestigeLevel".
    Columns ToDictionary() const;
    std::string CsvHeaderRow() const;
    // Nothing is quoted.
    std::string ToCsvRow() const;

    // The order of these calls is the order in which the collector meets the columns. Moving a
    // line therefore moves a column for whoever reads the table by position.
    static void Fields(auto& f) {
        using S = PlayerStatsSnapshot;
        f("RowId", &S::RowId)("Reason", &S::Reason)("Reason2", &S::Reason2);
        f("SessionNumber", &S::SessionNumber)("GameplayTime", &S::GameplayTime);
        f("TimeSinceInstall", &S::TimeSinceInstall)("USAProfitPerSecond", &S::USAProfitPerSecond);
        f("HighestLocationUnlocked", &S::HighestLocationUnlocked);
        f("TimeUntilNextLocation", &S::TimeUntilNextLocation)("GlobalRowsPlanted", &S::GlobalRowsPlanted);
        f("SeedsAvailable", &S::SeedsAvailable)("UnlockedStrainsWithSeeds", &S::UnlockedStrainsWithSeeds);
        f("UnplantedStrainCount", &S::UnplantedStrainCount);
        f("USAUnboostedProfitPerSecond", &S::USAUnboostedProfitPerSecond)("GemsSpent", &S::GemsSpent);
        f("GemsPurchased", &S::GemsPurchased)("TokinsSpent", &S::TokinsSpent);
        f("CratesOpened", &S::CratesOpened)("TotalFreeCratesOpened", &S::TotalFreeCratesOpened);
        f("TotalUnlockedStrains", &S::TotalUnlockedStrains);
        f("UnlockedCommonStrains", &S::UnlockedCommonStrains);
        f("UnlockedRareStrains", &S::UnlockedRareStrains)("UnlockedEpicStrains", &S::UnlockedEpicStrains);
        f("UnlockedLegendaryStrains", &S::UnlockedLegendaryStrains);
        f("HighestLevelCommon", &S::HighestLevelCommon)("HighestLevelRare", &S::HighestLevelRare);
        f("HighestLevelEpic", &S::HighestLevelEpic)("HighestLevelLegendary", &S::HighestLevelLegendary);
        f("TotalCommonCardsCollected", &S::TotalCommonCardsCollected);
        f("TotalRareCardsCollected", &S::TotalRareCardsCollected);
        f("TotalEpicCardsCollected", &S::TotalEpicCardsCollected);
        f("TotalGoalPointsCollected", &S::TotalGoalPointsCollected);
        f("TotalGoalRewardsCollected", &S::TotalGoalRewardsCollected);
        f("TotalGoalsCollected", &S::TotalGoalsCollected);
        f("TotalDeliveriesCollected", &S::TotalDeliveriesCollected)("TotalAdsWatched", &S::TotalAdsWatched);
        f("CurrentLocation", &S::CurrentLocation);
    }
};

// The place for whatever will take such snapshots while the game is played.
class GameplayStatsRecorder : public Component {};

// Visitor for a record's Fields. It stands after PlayerStatsSnapshot because it needs the Columns
// type from there. It keeps only a reference to the record, so the record must outlive it.
template <class Record>
struct ColumnCollector {
    const Record& From;
    PlayerStatsSnapshot::Columns Collected;

    // Value is deduced from the member pointer, so a field's type decides how it is written
    // without being named in the list.
    template <class Value>
    ColumnCollector& operator()(std::string_view name, Value Record::*field) {
        // The branch is chosen at compile time, so a string is never cast to a number. Every
        // number goes through double: an int of 3 arrives at GeneralText as 3.0, and a 64-bit
        // integer stays exact up to 2^53.
        if constexpr (std::is_arithmetic_v<Value>)
            Collected[name] = GeneralText(double(From.*field));
        else
            Collected[name] = From.*field;
        // Returning the collector itself is what lets Fields chain its calls, as in f("RowId",
        // ...)("Reason", ...).
        return *this;
    }
};

template <class Record>
PlayerStatsSnapshot::Columns PlayerStatsSnapshot::DictionaryUtil::FromObject(
    const Record& record, const std::vector<std::string_view>& ignoreFields) {
    // The braces bind the record to From and leave Collected empty. The collector needs a name of
    // its own, since Fields takes its visitor by non-const reference.
    ColumnCollector<Record> collector{record};
    Record::Fields(collector);
    // Fields knows nothing of ignored names, so they are collected like the others and removed
    // afterwards.
    for (std::string_view name : ignoreFields) collector.Collected.erase(name);
    // Collected is a member and not a local variable, so without the move the whole map would be
    // copied on return.
    return std::move(collector.Collected);
}
