/*
 * A component without state of its own that offers layouts its click handler.
 */
#pragma once

#include "game/core/base_component.h"

// Opens the settings.
class HUDSettingsButton : public BaseComponent {
public:
    static void Layout(Describe<HUDSettingsButton> d) {
        d.Action("OnClicked", &HUDSettingsButton::OnClicked);
    }
    void OnClicked();
};
