#pragma once

#include <string>

#include "engine/math/color.h"
#include "game/core/base_non_component.h"
#include "game/data/config/rarity_levels.h"

struct Sprite;

enum class ConsumableBoostType { ProfitMultiplier, GrowthMultiplier, InstantIncome };

// A boost that is held until the player uses it.
struct ConsumableBoostSetting : BaseNonComponent {
    std::string Key;
    ConsumableBoostType BoostType = ConsumableBoostType::ProfitMultiplier;
    float Multiplier = 0;
    double Duration = 0;
    double QueueDuration = 0;  // added when it starts
    int GemCost = 0;
    std::string Icon;
    std::string ForSale;
    RarityLevels Rarity = RarityLevels::Common;
    std::string LocationLimited;  // the event that it ends with

    bool IsForSale() const { return ForSale == "Y" || ForSale == "y"; }
    // The cash that an instant income pays now.
    double BaseIncome() const;
    std::string Description() const;
    std::string ShortDescription() const;
    Color FrameColor() const;
    Ptr<const Sprite> IconSprite() const;

    static void Fields(auto& f) {
        using S = ConsumableBoostSetting;
        f("k", &S::Key)("t", &S::BoostType)("m", &S::Multiplier)("d", &S::Duration)("qd", &S::QueueDuration);
        f("gc", &S::GemCost)("i", &S::Icon)("fs", &S::ForSale)("r", &S::Rarity)("ll", &S::LocationLimited);
    }
};
