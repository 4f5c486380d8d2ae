/*
 * Holds the rows for strains and their genes. StrainPropertySetting keeps a multiplier and a
 * duration per strain and level, from which its methods derive values, while GeneSetting keeps one
 * optional value per rarity. The event variant of the level row extends the plain one and reads
 * the plain one's keys as well.
 */
#pragma once

#include <optional>
#include <string>

#include "game/core/base_non_component.h"
#include "game/data/config/rarity_levels.h"

struct Sprite;

// Rows of older documents; the game carries them and reads none.
struct StrainLevelSettings {
    RarityLevels Rarity = RarityLevels::Common;
    int Level = 0;
    int CardsRequired = 0;
    double TokinCost = 0;
    int PlacementLimit = 0;

    static void Fields(auto& f) {
        using S = StrainLevelSettings;
        f("ra", &S::Rarity)("lv", &S::Level)("cr", &S::CardsRequired)("bc", &S::TokinCost);
        f("pl", &S::PlacementLimit);
    }
};

struct EventStrainLevelSettings : StrainLevelSettings {
    std::string BalanceKey;

    static void Fields(auto& f) {
        // This Fields hides the base's, so without the call the inherited members would stay at
        // their defaults.
        StrainLevelSettings::Fields(f);
        f("bk", &EventStrainLevelSettings::BalanceKey);
    }
};

struct StrainPropertySetting {
    std::string StrainKey;
    int Level = 0;
    float Duration = 0;
    double ProfitMultiplier = 0;

    std::string ProfitMultiplierFormatted() const;
    // Scales with the base profit in the default settings: a multiplier of 1.5 on a base of 10
    // gives 15.
    double BaseBudValue() const;
    double BaseBudValuePerSecond() const;

    static void Fields(auto& f) {
        using S = StrainPropertySetting;
        f("k", &S::StrainKey)("l", &S::Level)("d", &S::Duration)("p", &S::ProfitMultiplier);
    }
};

// Outside GeneSetting the plain name works; inside it a member of the same name hides the enum,
// hence the leading colons there.
enum class GeneType {
    plant,
    bud,
    trimSpeed,
    profitBoost,
    perfectProduct,
    mutation,
    productSpeed,
    upgradeCost,
    tipChance,
    tipValue
};

struct GeneSetting : BaseNonComponent {
    std::string Key;
    ::GeneType GeneType = ::GeneType::plant;
    std::string Name;
    std::string Description;
    std::string SpriteName;
    // Empty when the row gives no value for that rarity, which stays distinct from a value of 0.
    std::optional<float> CommonValue, RareValue, EpicValue, LegendaryValue;

    // The method shares its name with the struct, so the return type must be written with leading
    // colons.
    Ptr<const ::Sprite> Sprite() const;

    static void Fields(auto& f) {
        using S = GeneSetting;
        f("key", &S::Key)("type", &S::GeneType)("na", &S::Name)("desc", &S::Description);
        f("sprt", &S::SpriteName)("cv", &S::CommonValue)("rv", &S::RareValue)("ev", &S::EpicValue);
        f("lv", &S::LegendaryValue);
    }
};
