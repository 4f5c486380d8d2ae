#pragma once

#include "game/core/base_component.h"

// A short way to the stash, which no tutorial holds back.
class HUDStashButton : public BaseComponent {
public:
    static void Layout(Describe<HUDStashButton> d) {
        d.Action("WebsiteBtnPressed", &HUDStashButton::WebsiteBtnPressed);
    }
    void WebsiteBtnPressed();
};
