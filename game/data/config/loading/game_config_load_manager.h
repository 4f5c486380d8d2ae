#pragma once

#include "engine/routine/routine.h"
#include "game/core/base_game_manager.h"

// Fetches the main configuration when the game starts and when the player changes to another variant of it.
class GameConfigLoadManager : public BaseGameManager<GameConfigLoadManager> {
public:
    static std::string RemoteConfigUrl();
    void DownloadConfig();
    // Only a change of variant fetches the document again while the game runs.
    void CheckForNewConfig() {}
    static bool IsDownloadingConfig();
    // The first fetch of this run is over, whatever came of it.
    static bool HasDownloadedConfig();

private:
    Routine Download();

    RoutineHandle download;
    bool hasDownloaded = false;
};
