#pragma once

#include "engine/ui/button.h"

// A button that acts again and again while a finger holds it, ever faster.
class ButtonPressAndHold : public Button {
public:
    Signal<> OnHoldTriggered;

    // Seconds from one time to the next, by how often it has acted; the last step repeats.
    static float TimeStep(int index);
    float NextTriggerTime() const { return TimeStep(timeStepIndex); }
    bool IsHolding() const { return timeStepIndex > 0; }

    void Update();

private:
    int timeStepIndex = 0;
    double timeLastTriggered = 0;  // in real seconds since the start
};
