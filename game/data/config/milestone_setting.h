#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/config/booster.h"

// A station level that brings something extra.
struct MilestoneSetting {
    std::string LocationId;
    int Level = 0;
    std::optional<Booster> Boost;
    std::optional<Booster> Boost2;

    // What really has an effect.
    std::vector<Booster> AllBoosts() const;
    bool HasBoost(BoosterTypes type) const;

    static void Fields(auto& f) {
        using S = MilestoneSetting;
        f("lid", &S::LocationId)("l", &S::Level)("b", &S::Boost)("b2", &S::Boost2);
    }
};
