#pragma once

#include "game/core/base_component.h"

// Leaves an event for the main game.
class ButtonExitEvent : public BaseComponent {
public:
    static void Layout(Describe<ButtonExitEvent> d) {
        d.Action("OnExitEventClicked", &ButtonExitEvent::OnExitEventClicked);
    }
    void OnExitEventClicked();
};
