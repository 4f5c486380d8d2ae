#pragma once

#include "game/core/base_component.h"

class Image;

// Darkens the shop behind the HUD while a reached goal is celebrated. Celebrations may overlap: it lasts
// until each that has asked for it has let go, or the player travels on.
class EventProgressHUD : public BaseComponent {
public:
    static void Layout(Describe<EventProgressHUD> d);

    Ref<Image> Overlay;
    float FadeDuration = 0.15f;
    float OverlayAlpha = 0.45f;

    void ShowOverlay();
    void HideOverlay();
    bool IsCelebrating() const { return _showOverlayCount > 0; }

    void Start();

private:
    void Reset();

    int _showOverlayCount = 0;
};
