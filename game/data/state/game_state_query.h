#pragma once

#include <string>
#include <vector>

#include "game/core/game_access.h"

// What the saved game says about the player's progress. Without a place, the current location is meant.
class GameStateQuery : public GameAccess {
public:
    // As it was measured; 0 for a place where the player has never been.
    static double LocationProfitPerSecond(std::string_view locationId);
    static double ProfitPerSecond();

    static std::vector<Ptr<GrowLocationState>> AllUnlockedLocationsWithEvents();
    static std::vector<Ptr<GrowLocationState>> AllUnlockedNonEventLocations();
    // The main game's locations are numbered; "0" and 0 before the first.
    static std::string HighestUnlockedLocation();
    static int HighestUnlockedLocationNumber();
    static int MainGameLocationNumber() { return HighestUnlockedLocationNumber(); }
    // Those left behind count too, though the saved game drops them.
    static int LocationUnlockedCount();
    static std::string NextLocationId();

    static int StationMilestonesReached(std::string_view locationId = {});
    static int StationUnlockedCount(std::string_view locationId = {});
    static int StationLevelCount(std::string_view locationId = {});
    // How far the current location is built up, from 0 to 1.
    static float NextLevelProgress();

    // How much faster everything runs while the boost of a watched video lasts.
    static float ActiveSpeedMultiplier();
    // Whether another video still adds to it.
    static bool IsUnderAdViewLimit(std::string_view locationId);
    // Whether the player pays or watches videos. New players get some time to start.
    static bool IsPlayerGeneratingRevenue();
    static float GetStrainOfflineEarnMaxMultiplier(std::string_view locationId = {});
    static int GetTrophyCountByType(std::string_view type);
    // No location is ever judged so.
    static bool IsProductionUnbalanced(std::string_view /*locationId*/) { return false; }
};
