/*
 * Lays out manager levels and upgrades as plain rows, each filled through its Fields. The card
 * event rows extend the two basic ones with a balance key and reuse their column lists.
 */
#pragma once

#include <optional>
#include <string>

#include "game/data/config/booster.h"
#include "game/data/config/rarity_levels.h"

// Rows of older documents; the game carries them and reads none.
struct ManagerLevelSettings {
    RarityLevels Rarity = RarityLevels::Common;
    int Level = 0;
    int CardsRequired = 0;
    double TokinCost = 0;

    static void Fields(auto& f) {
        using S = ManagerLevelSettings;
        f("ra", &S::Rarity)("lv", &S::Level)("cr", &S::CardsRequired)("bc", &S::TokinCost);
    }
};

struct ManagerUpgradeSettings {
    std::string ManagerId;
    int Level = 0;
    int Cooldown = 0;
    int Duration = 0;
    // Empty when the row has no such boost, so test it before use.
    std::optional<Booster> Boost;
    std::optional<Booster> Boost2;

    static void Fields(auto& f) {
        using S = ManagerUpgradeSettings;
        f("id", &S::ManagerId)("lvl", &S::Level)("cd", &S::Cooldown)("bd", &S::Duration)("b", &S::Boost);
        f("b2", &S::Boost2);
    }
};

struct CardEventManagerLevelSettings : ManagerLevelSettings {
    std::string BalanceKey;

    static void Fields(auto& f) {
        // Base columns come first, then "bk", which neither basic row uses. A column added to a
        // basic row thus reaches its event row too.
        ManagerLevelSettings::Fields(f);
        f("bk", &CardEventManagerLevelSettings::BalanceKey);
    }
};

struct CardEventManagerUpgradeSettings : ManagerUpgradeSettings {
    std::string BalanceKey;

    static void Fields(auto& f) {
        ManagerUpgradeSettings::Fields(f);
        f("bk", &CardEventManagerUpgradeSettings::BalanceKey);
    }
};
