/*
 * Drives a card countdown: SetCardCount starts it over, then Update lowers the bar over Duration
 * seconds and derives the number from the bar.
 */
#include "game/ui/animated_strain_card_countdown.h"

#include "engine/object/world.h"

void AnimatedStrainCardCountdown::Layout(Describe<AnimatedStrainCardCountdown> d) {
    using A = AnimatedStrainCardCountdown;
    d.Field("Duration", &A::Duration).Field("Slider", &A::slider).Field("Text", &A::text);
}

void AnimatedStrainCardCountdown::SetCardCount(int cards) {
    count = cards;
    t = 0;
    Write(cards);
}

void AnimatedStrainCardCountdown::Update() {
    t += world().Frame().SmoothDelta;
    if (!slider) return;
    slider->SetValue(Duration > 0 ? 1 - t / Duration : 0);
    // The cast cuts fractions off: 10 cards with the bar at 0.55 read 5/10.
    Write(int(slider->Value() * float(count)));
}

void AnimatedStrainCardCountdown::Write(int left) {
    if (text) text->SetText(std::to_string(left) + "/" + std::to_string(count));
}
