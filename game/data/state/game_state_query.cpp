/*
 * Answers questions about the player's progress by reading the live saved game together with the
 * settings, keeping no state of its own. The station totals share two helpers, in which an empty
 * id means the current location. Location totals depend on ids that read as numbers. Apart from
 * the highest location number and the unlocked count, which allow for a missing game, the methods
 * expect the save manager to have made one live first.
 */
#include "game/data/state/game_state_query.h"

#include "engine/data/numbers.h"
#include "game/boosts/global_ad_boost_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/equipment_modifier_type.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/state/event_completed_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/events/event_manager.h"
#include "game/gear/active_equipment_manager.h"

namespace {

constexpr double LongestVideoBoost = 3600;

// Gives null for an id that the saved game doesn't hold, so callers have to test the result.
Ptr<GrowLocationState> Location(std::string_view locationId) {
    auto game = GameAccess::gameState();
    return locationId.empty() ? game->CurrentLocationState() : game->FindLocationState(locationId);
}

// The measure may give a number or a bool. A bool adds 0 or 1, so the same loop both sums and
// counts; an unknown location gives 0.
template <class Measure>
int SumOfStations(std::string_view locationId, Measure measure) {
    int sum = 0;
    if (auto location = Location(locationId))
        for (auto& [product, station] : location->ProductStations) sum += measure(*station);
    return sum;
}

}  // namespace

double GameStateQuery::LocationProfitPerSecond(std::string_view locationId) {
    auto location = gameState()->FindLocationState(locationId);
    return location ? location->ProfitPerSecond() : 0;
}

double GameStateQuery::ProfitPerSecond() { return LocationProfitPerSecond(gameState()->CurrentLocationId); }

std::vector<Ptr<GrowLocationState>> GameStateQuery::AllUnlockedLocationsWithEvents() {
    std::vector<Ptr<GrowLocationState>> locations;
    // Having an entry in this map is what counts as unlocked here.
    for (auto& [id, location] : gameState()->AllGrowLocationsState) locations.push_back(location);
    return locations;
}

std::vector<Ptr<GrowLocationState>> GameStateQuery::AllUnlockedNonEventLocations() {
    auto locations = AllUnlockedLocationsWithEvents();
    // Thins out the list just built, not the saved game.
    std::erase_if(locations, [](auto location) { return location->IsEventLocation(); });
    return locations;
}

std::string GameStateQuery::HighestUnlockedLocation() {
    return std::to_string(HighestUnlockedLocationNumber());
}

int GameStateQuery::HighestUnlockedLocationNumber() {
    // Compared as numbers, since as text "3" would come after "12". An id that doesn't parse
    // counts as 0 and so can't raise the result.
    int highest = 0;
    if (auto game = gameState())
        for (auto& [id, location] : game->AllGrowLocationsState)
            highest = std::max(highest, ParseNumber<int>(id).value_or(0));
    return highest;
}

int GameStateQuery::LocationUnlockedCount() {
    if (!gameState()) return 0;
    int highest = MainGameLocationNumber();
    // Counts rows of the settings instead of saved locations, because the saved game no longer
    // holds those left behind. With rows 1 to 5 and a highest number of 3 the result is 3; rows
    // without a number are passed over.
    return std::ranges::count_if(gameSettingsManager()->Settings().LevelSettings, [&](const auto& location) {
        auto number = ParseNumber<int>(location.LocationId);
        return number && *number <= highest;
    });
}

std::string GameStateQuery::NextLocationId() {
    auto number = ParseNumber<int>(gameState()->CurrentLocationId);
    // "4" gives "5", and an id that is no number gives "0". Whether such a location exists is not
    // checked here.
    return std::to_string(number ? *number + 1 : 0);
}

int GameStateQuery::StationMilestonesReached(std::string_view locationId) {
    return SumOfStations(locationId, [](auto& station) { return station.NumMilestonesCompleted(); });
}

int GameStateQuery::StationUnlockedCount(std::string_view locationId) {
    // A station can have a saved state at level 0, and then it isn't unlocked yet.
    return SumOfStations(locationId, [](auto& station) { return station.Level > 0; });
}

int GameStateQuery::StationLevelCount(std::string_view locationId) {
    auto balance = gameSettingsManager()->CurrentLocationBalanceSetting();
    auto location = Location(locationId);
    if (!balance || !location) return 0;
    int sum = 0;
    // Goes by the balance rows: a saved station without a row adds nothing, nor does a row without
    // a saved station.
    for (auto* setting : balance->ProductStations)
        if (auto station = location->FindProductStationStateByStationId(setting->StationId))
            sum += station->Level;
    return sum;
}

float GameStateQuery::NextLevelProgress() {
    auto balance = gameSettingsManager()->CurrentLocationBalanceSetting();
    if (!balance || !balance->LevelBalance) return 0;
    int most = int(balance->ProductStations.size()) * balance->LevelBalance->MaxUpgrades;
    // With 10 stations of at most 100 upgrades, 250 levels give 0.25. Without rows or upgrades the
    // result is 0, which avoids a division by zero.
    return most > 0 ? float(StationLevelCount()) / float(most) : 0;
}

float GameStateQuery::ActiveSpeedMultiplier() {
    return GlobalAdBoostManager::ActiveProfitMultiplier(gameState()->CurrentLocationId);
}

bool GameStateQuery::IsUnderAdViewLimit(std::string_view locationId) {
    double most = gameSettingsManager()->Defaults().AdViewMultiplierBoostMaxTime;
    // There must be room for more than the longest boost. With a limit of 14400, 10800 remaining
    // leaves exactly 3600 and the answer is already false.
    return most - GlobalAdBoostManager::LocationBoostTimeRemaining(locationId) > LongestVideoBoost;
}

bool GameStateQuery::IsPlayerGeneratingRevenue() {
    auto& defaults = gameSettingsManager()->Defaults();
    GameState& game = *gameState();
    // One of the four conditions is enough. An install of the minimum version or an older one
    // passes whatever was paid or watched.
    return TimeManager::TimeSince(game.InstallTimestamp) < defaults.NewPlayerProbationTime ||
           defaults.AdCollectMinVersion >= game.InstallVersionInt() || game.TotalVerifiedMoneySpent > 0 ||
           TimeManager::TimeSince(game.LastRewardedVideoWatched) <= defaults.AdViewLapsedTime;
}

float GameStateQuery::GetStrainOfflineEarnMaxMultiplier(std::string_view locationId) {
    // A modifier below 1 is raised to 1, so equipment can't reduce what this returns.
    return std::max(
        1.f, ActiveEquipmentManager::GlobalModifierValue(EquipmentModifierType::OfflineEarnMax, locationId));
}

int GameStateQuery::GetTrophyCountByType(std::string_view type) {
    return int(std::ranges::count(gameState()->AllEventCompletedState, type,
                                  [](auto& event) -> std::string_view { return event->RewardType; }));
}
