#pragma once

#include <string>

// What a station makes at one location, as the player sees it.
struct LevelProductSettings {
    std::string LocationId;
    int StationId = 0;
    std::string Title;
    std::string IconName;
    std::string PrefabName;
    std::string UpgradeLanguageKey;

    // The title in the player's language.
    std::string Label() const;

    static void Fields(auto& f) {
        using S = LevelProductSettings;
        f("l", &S::LocationId)("s", &S::StationId)("t", &S::Title)("i", &S::IconName)("pfb", &S::PrefabName);
        f("ut", &S::UpgradeLanguageKey);
    }
};
