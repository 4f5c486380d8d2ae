#pragma once

#include "engine/math/color.h"
#include "engine/object/object.h"

class Image;
class TextRenderer;

// A small lamp with an amount beside it, whose glow swells and fades.
class IndicatorLight : public Component {
public:
    static void Layout(Describe<IndicatorLight> d);

    Ref<Image> Light, Glow;
    Color OnColor, OffColor;
    Ref<TextRenderer> AmountDisplay;
    float GlowFrequency = 0, WaveHeight = 0;

    void SetVisible(bool visible);
    // Until it is first switched on, the lamp has the colour of its layout.
    void SetIndicator(bool isOn, std::string_view displayedAmount);
    void SetDisplayedAmount(std::string_view amount);

    void Update();

private:
    bool _isIndicatorOn = false;
};
