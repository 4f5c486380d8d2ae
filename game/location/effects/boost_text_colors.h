#pragma once

#include "engine/text/text_renderer.h"
#include "game/location/effects/floating_text.h"

// The colours of one kind of lucky moment.
struct BoostGradient {
    boostType BoostType = boostType::regular;
    TextGradient ColorGradient;

    static void Layout(Describe<BoostGradient> d) {
        d.Field("BoostType", &BoostGradient::BoostType).Field("ColorGradient", &BoostGradient::ColorGradient);
    }
};

// In which colours the texts above the shop tell of lucky moments.
class BoostTextColors : public Component {
public:
    static void Layout(Describe<BoostTextColors> d) {
        d.Field("BoostsColors", &BoostTextColors::boostsColors);
    }

    // Nothing for a kind without colours of its own.
    Ptr<const TextGradient> GetBoostGradientByType(boostType type) const {
        for (auto& one : boostsColors)
            if (one.BoostType == type) return &one.ColorGradient;
        return nullptr;
    }

private:
    std::vector<BoostGradient> boostsColors;
};
