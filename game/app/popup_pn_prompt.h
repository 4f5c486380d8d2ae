#pragma once

#include "game/ui/popups/base_popup.h"

// Asks whether the game may send reminders, before the system asks the same.
class PopupPnPrompt : public BasePopup<PopupPnPrompt> {
public:
    static void Layout(Describe<PopupPnPrompt> d) {
        d.Action("YesClicked", &PopupPnPrompt::YesClicked).Action("NoClicked", &PopupPnPrompt::NoClicked);
    }
    void YesClicked();
    void NoClicked() { Hide(); }
};
