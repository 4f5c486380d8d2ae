#pragma once

#include "engine/text/text_renderer.h"
#include "game/core/base_component.h"

// A number of the HUD in the short form of large amounts. Whatever its target was last in a frame shows at
// that frame's end.
class SpinValueLabel : public BaseComponent {
public:
    static void BaseLayout(auto d) {
        d.Field("Precision", &SpinValueLabel::Precision).Field("SpinTime", &SpinValueLabel::spinTime);
    }

    int Precision = 1;
    float spinTime = 0.2f;  // 0 or less writes every value at once

    double TargetValue() const { return _targetValue; }
    void SetTargetValue(double value);
    void SetTargetValueNoAnimation(double value);
    virtual void DisplayValue(double value) { Write(value, -1); }

    void LateUpdate() { DisplayValue(_targetValue); }

protected:
    // Below the minimum a value is written out in full.
    void Write(double value, int minimum);

private:
    double _targetValue = 0;
};
