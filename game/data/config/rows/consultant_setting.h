/*
 * Holds three kinds of row about consultants: one with fixed gear, one that gives the rarities of
 * three slots for a power rating, and one with a name and a gender. The rarities stay text when
 * read and become the enum when asked for.
 */
#pragma once

#include <string>

#include "game/data/config/rarity_levels.h"

// A consultant who always comes in the same gear.
struct ConsultantSetting {
    std::string Key;
    std::string Name;
    std::string HatKey;
    std::string ClothingKey;
    std::string ToolKey;

    static void Fields(auto& f) {
        using S = ConsultantSetting;
        f("k", &S::Key)("n", &S::Name)("hk", &S::HatKey)("ck", &S::ClothingKey)("tk", &S::ToolKey);
    }
};

// How rare the gear of a consultant with one power rating is.
struct ConsultantRaritySetting {
    int PowerRating = 0;

    // Parsed anew at each call. An unknown name gives None and not Common, so callers must be
    // ready for None.
    RarityLevels Slot1Rarity() const { return RarityLevelsParse::FromString(slot1Rarity); }
    RarityLevels Slot2Rarity() const { return RarityLevelsParse::FromString(slot2Rarity); }
    RarityLevels Slot3Rarity() const { return RarityLevelsParse::FromString(slot3Rarity); }

    static void Fields(auto& f) {
        using S = ConsultantRaritySetting;
        f("pl", &S::PowerRating)("s1", &S::slot1Rarity)("s2", &S::slot2Rarity)("s3", &S::slot3Rarity);
    }

private:
    std::string slot1Rarity;
    std::string slot2Rarity;
    std::string slot3Rarity;
};

struct ConsultantNameSetting {
    std::string Name;
    std::string Gender;

    static void Fields(auto& f) { f("n", &ConsultantNameSetting::Name)("g", &ConsultantNameSetting::Gender); }
};
