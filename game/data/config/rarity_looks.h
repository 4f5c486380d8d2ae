#pragma once

#include "engine/draw/sprite.h"
#include "game/core/base_component.h"
#include "game/data/config/rarity_levels.h"

struct RarityColor {
    RarityLevels Rarity = RarityLevels::Common;
    ::Color Color;

    static void Layout(Describe<RarityColor> d) {
        d.Field("Rarity", &RarityColor::Rarity).Field("Color", &RarityColor::Color);
    }
};

struct RarityFrame {
    RarityLevels Rarity = RarityLevels::Common;
    const Sprite* FrameSprite = nullptr;
    const Sprite* CardSprite = nullptr;  // the ground of a gear card, with its stars

    static void Layout(Describe<RarityFrame> d) {
        d.Field("Rarity", &RarityFrame::Rarity)
            .Field("FrameSprite", &RarityFrame::FrameSprite)
            .Field("CardSprite", &RarityFrame::CardSprite);
    }
};

// The colour of each rarity, as the template "RarityColors".
class RarityColorsPrefab : public BaseComponent {
public:
    static void Layout(Describe<RarityColorsPrefab> d);

    static Ref<RarityColorsPrefab> Reference();
    // Black, with a warning, for a rarity without one.
    Color GetRarityColor(RarityLevels rarity) const;
    Color GetRarityFillColor(RarityLevels rarity) const;

    std::vector<RarityColor> Colors;
    Color CommonColorFill;
};

// The frame around a card of each rarity, as the template "RarityFrames".
class RarityFramesPrefab : public BaseComponent {
public:
    static void Layout(Describe<RarityFramesPrefab> d) { d.Field("Frames", &RarityFramesPrefab::Frames); }

    static Ref<RarityFramesPrefab> Reference();
    Ptr<const Sprite> GetRarityFrame(RarityLevels rarity) const;
    Ptr<const Sprite> GetRarityCard(RarityLevels rarity) const;

    std::vector<RarityFrame> Frames;
};

struct RarityColors {
    static Color Lookup(RarityLevels rarity);
    // By one of the first four names, in any letter case; common for anything else.
    static Color Lookup(std::string_view rarityString);
};

struct RarityFrames {
    static Ptr<const Sprite> Lookup(RarityLevels rarity);
    static Ptr<const Sprite> LookupCard(RarityLevels rarity);
};
