/*
 * Fires OnHoldTriggered repeatedly while the button is pressed and interactable; each firing moves
 * on to a shorter wait, and letting go resets the series.
 */
#include "game/ui/button_press_and_hold.h"

#include "engine/object/world.h"

namespace {

constexpr float timeSteps[] = {0.4f,   0.12f,  0.108f, 0.097f, 0.087f, 0.079f, 0.071f, 0.064f, 0.057f,
                               0.052f, 0.046f, 0.042f, 0.038f, 0.034f, 0.031f, 0.027f, 0.025f, 0.022f};

}  // namespace

float ButtonPressAndHold::TimeStep(int index) {
    // From index 17 on the wait stays at 0.022 seconds.
    return timeSteps[std::min(size_t(index), std::size(timeSteps) - 1)];
}

void ButtonPressAndHold::Update() {
    if (!IsPressed() || !Interactable()) {
        timeStepIndex = 0;
        return;
    }
    double now = world().Frame().RealNow;
    if (now - timeLastTriggered < NextTriggerTime()) return;
    ++timeStepIndex;
    OnHoldTriggered();
    timeLastTriggered = now;
}
