#pragma once

#include "engine/text/text_renderer.h"
#include "engine/ui/slider.h"

// Counts cards down to none while a bar empties.
class AnimatedStrainCardCountdown : public Component {
public:
    static void Layout(Describe<AnimatedStrainCardCountdown> d);

    float Duration = 1.5f;

    void SetCardCount(int cards);
    void Update();

private:
    void Write(int left);

    Ref<Slider> slider;
    Ref<TextRenderer> text;
    int count = 0;
    float t = 0;
};
