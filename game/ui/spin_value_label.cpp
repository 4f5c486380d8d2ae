/*
 * Keeps a target number and writes it, shortened, to the text on the same object; LateUpdate
 * writes it again in each frame.
 */
#include "game/ui/spin_value_label.h"

#include "game/core/number_format.h"

void SpinValueLabel::SetTargetValue(double value) {
    _targetValue = value;
    // With a positive spinTime the value waits for LateUpdate, so of several in one frame only the
    // last is written.
    if (spinTime <= 0) DisplayValue(value);
}

void SpinValueLabel::SetTargetValueNoAnimation(double value) {
    _targetValue = value;
    DisplayValue(value);
}

void SpinValueLabel::Write(double value, int minimum) {
    if (auto text = Get<TextRenderer>())
        text->SetText(NumberFormat::LetterSuffix(value, Precision, true, minimum));
}
