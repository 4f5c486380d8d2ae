#pragma once

#include "engine/motion/ease.h"
#include "game/core/base_component.h"

class SpriteRenderer;
class TextRenderer;

// The first look at a new place: the view glides along, two titles slide in, and it fades again.
class LocationIntro : public BaseComponent {
public:
    static void Layout(Describe<LocationIntro> d);

    Ref<Object> TheCamera, Text1, Text2;
    float CameraTargetX = 0, Text1TargetX = 0, Text2TargetX = 0;
    float CameraMoveTime = 0, TextMoveTime = 0, TextMoveDelay = 0, FadeTime = 0;  // seconds
    Ease TextEase;
    Ref<SpriteRenderer> FadeOverlay;
    Ref<TextRenderer> LocationNameLabel;

    void Start();
};
