/*
 * Passes clicks on to the popup controller, which finds the store by name.
 */
#include "game/ui/popup_buttons.h"

#include "game/ui/popup_controller.h"

void ButtonShowStore::OnClick() { popupController()->ShowPopup("PopupStore"); }

void DeselectObjectButton::ButtonClicked() { popupController()->HideAll(); }
