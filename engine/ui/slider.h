#pragma once

#include "engine/object/object.h"

// A bar that shows a value between two others: its fill takes as much of its parent's width.
class Slider : public Component {
public:
    static void Layout(Describe<Slider> d) {
        d.Field("Min", &Slider::min)
            .Field("Max", &Slider::max)
            .Field("Value", &Slider::value)
            .Field("Fill", &Slider::Fill);
    }

    Ref<Object> Fill;

    float Value() const { return value; }
    // Kept between the two; what isn't a number counts as the lower one.
    void SetValue(float next);

    void OnEnable() { SetValue(value); }

private:
    float min = 0, max = 1, value = 0;
};
