#pragma once

#include "engine/motion/ease.h"
#include "game/core/base_component.h"

class AlphaGroup;
class Image;
class TextRenderer;
struct Sprite;

// The short message over an upgrade button: what a milestone has brought.
class BubbleToast : public BaseComponent {
public:
    static void Layout(Describe<BubbleToast> d);

    Ref<TextRenderer> BubbleToastLabel;
    Ref<Image> BubbleToastIcon;

    // One that is still there goes first.
    void Show(const Sprite* icon, std::string message);
    void Reset();

    void Start();

private:
    Routine Play(const Sprite* icon, std::string message);
    void Appear();
    void Disappear();

    float timeToShow = 0.5f;  // seconds; it goes twice as fast
    Ease endEase = EaseType::Linear;
    Ref<AlphaGroup> group;
    Vec3 startPos;
};
