/*
 * Turns a game's totals into named columns for a CSV file. FromGameState copies the counters, and
 * ToDictionary makes name and value pairs of them and adds those of the entries in Locations. The
 * header and the data row are both written from that dictionary, so they fit together as long as
 * their snapshots hold the same locations.
 */
#include "game/devtools/player_stats_snapshot.h"

#include "game/core/time_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/grow_location_state.h"

LocationStatsSnapshot LocationStatsSnapshot::FromLocationState(const GrowLocationState& location) {
    return {.LocationId = location.LocationId, .PrestigeLevel = location.PrestigeCount};
}

PlayerStatsSnapshot PlayerStatsSnapshot::FromGameState(const GameState& game, std::string reason,
                                                       std::string reason2) {
    // Location "1" supplies both USA figures, which are 0 if it has no state.
    auto first = game.FindLocationState("1");
    return {.Reason = std::move(reason),
            .Reason2 = std::move(reason2),
            .SessionNumber = game.SessionCount,
            .GameplayTime = game.TimeSpentInGame,
            .TimeSinceInstall = TimeManager::TimeSince(game.InstallTimestamp),
            .USAProfitPerSecond = first ? first->ProfitPerSecond() : 0,
            .HighestLocationUnlocked = GameStateQuery::HighestUnlockedLocation(),
            .USAUnboostedProfitPerSecond = first ? first->BaseProfitPerSecond() : 0,
            .GemsSpent = game.TotalGemsSpent,
            .GemsPurchased = game.TotalGemsPurchased,
            .TokinsSpent = game.TotalTokinsSpent(),
            .CratesOpened = game.TotalCratesOpened,
            .TotalFreeCratesOpened = game.TotalFreeChestsCollected,
            .TotalCommonCardsCollected = game.TotalCommonCardsCollected,
            .TotalRareCardsCollected = game.TotalRareCardsCollected,
            .TotalEpicCardsCollected = game.TotalEpicCardsCollected,
            .TotalGoalPointsCollected = game.TotalGoalPointsCollected,
            .TotalGoalRewardsCollected = game.TotalGoalRewardsClaimed,
            .TotalGoalsCollected = game.TotalGoalsFinished,
            .TotalDeliveriesCollected = game.TotalDeliveriesClaimed,
            .TotalAdsWatched = game.TotalAdsViewed,
            .CurrentLocation = game.CurrentLocationId};
}

PlayerStatsSnapshot::Columns PlayerStatsSnapshot::ToDictionary() const {
    Columns columns = DictionaryUtil::FromObject(*this);
    // The id becomes a prefix, which keeps the same field of two locations apart: the
    // PrestigeLevel of location "2" goes to "2_PrestigeLevel".
    for (const LocationStatsSnapshot& location : Locations)
        for (auto& [name, value] : DictionaryUtil::FromObject(location, {"LocationId"}))
            columns[location.LocationId + "_" + name] = value;
    return columns;
}

std::string PlayerStatsSnapshot::CsvHeaderRow() const {
    std::string row;
    for (auto& [name, value] : ToDictionary()) row += "," + name;
    // Every name was added behind a comma, so the first character is dropped. This needs at least
    // one column, because substr(1) throws on an empty string.
    return row.substr(1);
}

std::string PlayerStatsSnapshot::ToCsvRow() const {
    std::string row;
    // Walks the columns just as CsvHeaderRow does, which puts each value under its name. Whoever
    // leaves out or reorders columns should do it in ToDictionary, where it reaches both.
    for (auto& [name, value] : ToDictionary()) row += "," + value;
    return row.substr(1);
}
