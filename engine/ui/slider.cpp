/*
 * Sets the fill's width by its anchors: 5 between 0 and 20 covers a quarter.
 */
#include "engine/ui/slider.h"

void Slider::SetValue(float next) {
    // Comparing with NaN is false, so that ends at min.
    value = next > min ? std::min(next, max) : min;
    if (!Fill) return;
    Rect& rect = Fill->rect();
    rect.SetAnchors({0, rect.AnchorMin().y},
                    {max > min ? (value - min) / (max - min) : 0, rect.AnchorMax().y});
}
