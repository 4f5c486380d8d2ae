/*
 * Opens the store through its single instance, which must exist in the scene, or closes popups.
 */
#include "game/ui/popups/popup_buttons.h"

#include "game/store/popup_store.h"
#include "game/ui/popups/popup_controller.h"

void ButtonShowStore::OnClick() { PopupStore::Instance()->Show(); }

void DeselectObjectButton::ButtonClicked() { popupController()->HideAll(); }
