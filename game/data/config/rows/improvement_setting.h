#pragma once

#include <string>

#include "game/core/base_non_component.h"
#include "game/data/config/improvement_type.h"

// A lasting improvement of the whole game, bought level by level with gems.
struct ImprovementSetting {
    std::string Key;
    ImprovementType Type = ImprovementType::TipChance;
    std::string Name;
    std::string Descriptor;
    std::string IconName;
    std::string Strain;

    static void Fields(auto& f) {
        using S = ImprovementSetting;
        f("key", &S::Key)("it", &S::Type)("na", &S::Name)("desc", &S::Descriptor)("ico", &S::IconName);
        f("stra", &S::Strain);
    }
};

struct ImprovementLevelSetting : BaseNonComponent {
    std::string Key;
    int Level = 0;
    int GemCost = 0;
    float Value = 0;

    Ptr<const ::ImprovementSetting> ImprovementSetting() const;
    // What the level brings, as in "50%".
    std::string ValueString() const;

    static void Fields(auto& f) {
        using S = ImprovementLevelSetting;
        f("key", &S::Key)("level", &S::Level)("cost", &S::GemCost)("value", &S::Value);
    }
};
