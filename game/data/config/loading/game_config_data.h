#pragma once

#include <memory>

#include "game/data/config/game_settings.h"

// The main configuration document, which tunes the game from outside the app: the one downloaded last, else
// the one built into the app. A replaced document stays in memory, so that its rows are good for as long as
// the app runs.
struct GameConfigData {
    GameSettings Settings;

    // Without locations there is no game: an error page reads as such a document.
    bool IsUsable() const { return !Settings.LevelSettings.empty(); }

    static const GameConfigData& CurrentData();
    static std::string CurrentDataJson();
    static std::shared_ptr<const GameConfigData> ConfigDataFromBuild();

    // Makes it the current document, in this run and later ones. Without its text it is written anew.
    static void SaveToCache(std::shared_ptr<const GameConfigData> data, std::string json);
    // When the store last changed the saved document, in the store's words.
    static std::string ModifiedTimeLastParsedConfig();
    static void SetModifiedTimeLastParsedConfig(const std::string& time);

    static const GameConfigData& Reload();
    static void RemoveFromCache();

    static void Fields(auto& f) { f("Settings", &GameConfigData::Settings); }
};
