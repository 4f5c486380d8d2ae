/*
 * Binds the confirm button to the device service's quit call, without hiding the popup first.
 */
#pragma once

#include "game/ui/popups/base_popup.h"
#include "services/services.h"

// Asks whether to leave the game.
class PopupQuitGame : public BasePopup<PopupQuitGame> {
public:
    static void Layout(Describe<PopupQuitGame> d) { d.Action("ConfirmQuit", &PopupQuitGame::ConfirmQuit); }
    void ConfirmQuit() { services().device.Quit(); }
};
