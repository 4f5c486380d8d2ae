/*
 * Shows a state by the colour of two pictures, with an amount as text. SetIndicator makes the lamp
 * visible, writes the amount each time and recolours only when the state changes, while Update
 * moves the glow's alpha by the clock.
 */
#include "game/ui/indicator_light.h"

#include "engine/draw/image.h"
#include "engine/object/world.h"
#include "engine/text/text_renderer.h"

void IndicatorLight::Layout(Describe<IndicatorLight> d) {
    using I = IndicatorLight;
    d.Field("Light", &I::Light)
        .Field("Glow", &I::Glow)
        .Field("OnColor", &I::OnColor)
        .Field("OffColor", &I::OffColor)
        .Field("AmountDisplay", &I::AmountDisplay)
        .Field("GlowFrequency", &I::GlowFrequency)
        .Field("WaveHeight", &I::WaveHeight);
}

void IndicatorLight::SetVisible(bool visible) {
    if (Light) Light->object().SetActive(visible);
    if (Glow) Glow->object().SetActive(visible);
}

void IndicatorLight::SetIndicator(bool isOn, std::string_view displayedAmount) {
    SetVisible(true);
    SetDisplayedAmount(displayedAmount);
    if (isOn == _isIndicatorOn) return;
    _isIndicatorOn = isOn;
    for (Image* part : {Light.Get(), Glow.Get()})
        if (part) part->SetColor(isOn ? OnColor : OffColor);
}

void IndicatorLight::SetDisplayedAmount(std::string_view amount) {
    if (AmountDisplay) AmountDisplay->SetText(amount);
}

void IndicatorLight::Update() {
    // The sine swings by 1 either way around WaveHeight: at 0.5 the value runs from -0.5 to 1.5. A
    // higher GlowFrequency makes the swing faster, not wider.
    if (Glow) Glow->SetAlpha(WaveHeight + std::sin(float(world().Frame().Now) * GlowFrequency));
}
