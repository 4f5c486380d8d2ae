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

// What a milestone of a grow plot can drop.
struct MilestoneDropTypes {
    static constexpr const char *Tokin = "Tokin", *EventSkillPoint = "EventSkillPoint", *Gem = "Gem",
                                *LootTable = "LootTable";
};

// A milestone of a grow plot. No document has such rows yet.
struct PlotMilestoneSetting : MilestoneSetting {
    std::string BalanceKey;
    int PlotIndex = 0;
    std::string MilestoneDropType;

    int DropValue() const;

    static void Fields(auto& f) {
        MilestoneSetting::Fields(f);
        using S = PlotMilestoneSetting;
        f("bk", &S::BalanceKey)("p", &S::PlotIndex)("mdt", &S::MilestoneDropType)("mdv", &S::dropValue);
    }

private:
    std::string dropValue;
};
