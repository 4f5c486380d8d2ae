#pragma once

#include "game/core/base_component.h"

// Buttons that open or close screens.

class ButtonShowStore : public BaseComponent {
public:
    static void Layout(Describe<ButtonShowStore> d) { d.Action("OnClick", &ButtonShowStore::OnClick); }
    void OnClick();
};

// Closes whatever is open.
class DeselectObjectButton : public BaseComponent {
public:
    static void Layout(Describe<DeselectObjectButton> d) {
        d.Action("ButtonClicked", &DeselectObjectButton::ButtonClicked);
    }
    void ButtonClicked();
};
