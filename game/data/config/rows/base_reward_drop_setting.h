#pragma once

#include <string>

#include "engine/math/color.h"
#include "game/core/base_non_component.h"
#include "game/data/config/rarity_levels.h"

struct Sprite;

// The kinds of reward, as documents name them.
struct RewardDropTypes {
    static constexpr const char *Gems = "Gems", *Cards = "Card", *Buds = "Buds", *Boost = "Boost",
                                *Crate = "Crate", *CardReward1 = "CardReward1", *CardReward2 = "CardReward2";
};

// A reward told by two texts: its kind, and a value whose meaning depends on it: "50" gems, "3:hats" for
// three cards from the loot table "hats", the key of a boost, the name of a crate.
struct BaseRewardDropSetting : BaseNonComponent {
    virtual std::string RewardType() const { return {}; }
    virtual std::string RewardValue() const { return {}; }
    virtual RarityLevels CardRarity() const;
    virtual Ptr<const Sprite> IconSprite() const;
    virtual Ptr<const Sprite> IconLarge() const;
    virtual Color IconColor() const;

    double RewardValueDouble() const;
    int RewardValueInt() const;
    // The number before the ":".
    int CountFromReward(int defaultVal) const;
    int CardCount() const;
    int BoostCount() const;
    std::string CardLootTable() const;
    std::string Label() const;
};
