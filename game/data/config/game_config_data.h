#pragma once

#include "game/data/config/game_settings.h"

// The main configuration document, which tunes the game from outside the app. A replaced document stays in
// memory, so that its rows are good for as long as the app runs.
struct GameConfigData {
    GameSettings Settings;

    // Without locations there is no game: an error page reads as such a document.
    bool IsUsable() const { return !Settings.LevelSettings.empty(); }

    static const GameConfigData& CurrentData();
    static void MakeCurrent(GameConfigData data);

    static void Fields(auto& f) { f("Settings", &GameConfigData::Settings); }
};
