/*
 * Plain rows whose Fields functions hand a visitor pairs of a short key and the member it stands
 * for. The keys are what ties a member to its stored value: a member can be renamed freely, a key
 * can't.
 */
#pragma once

#include <optional>
#include <string>

#include "game/data/config/rarity_levels.h"

// Rows of older documents; the game carries them and reads none.
struct StrainLevelSettings {
    RarityLevels Rarity = RarityLevels::Common;
    int Level = 0;
    int CardsRequired = 0;
    double TokinCost = 0;
    int PlacementLimit = 0;

    static void Fields(auto& f) {
        using S = StrainLevelSettings;
        // The pairs are chained, so a call of the visitor has to return something that can be
        // called again.
        f("ra", &S::Rarity)("lv", &S::Level)("cr", &S::CardsRequired)("bc", &S::TokinCost);
        f("pl", &S::PlacementLimit);
    }
};

struct StrainPropertySetting {
    std::string StrainKey;
    int Level = 0;
    float Duration = 0;
    double ProfitMultiplier = 0;

    std::string ProfitMultiplierFormatted() const;
    double BaseBudValue() const;
    double BaseBudValuePerSecond() const;

    static void Fields(auto& f) {
        using S = StrainPropertySetting;
        f("k", &S::StrainKey)("l", &S::Level)("d", &S::Duration)("p", &S::ProfitMultiplier);
    }
};
