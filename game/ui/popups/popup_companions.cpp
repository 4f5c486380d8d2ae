/*
 * Lets things around the popups react to them, and lets buttons close them. One type listens for
 * the change event, another asks the controller in every frame.
 */
#include "game/ui/popups/popup_companions.h"

#include "engine/ui/looks.h"
#include "game/app/popup_settings.h"
#include "game/core/game_events.h"
#include "game/core/orvantis_transform_extensions.h"
#include "game/ui/popups/popup_controller.h"

void GamemodeVisibility::Wake() {
    GameEvents::OnPopupStateChanged.Add(this, &GamemodeVisibility::GameEvents_OnPopupStateChanged);
}

void GamemodeVisibility::GameEvents_OnPopupStateChanged() {
    // The event also comes when a popup closes, so the controller is asked whether one is open.
    if (!HideWhenPopupShowing || !popupController()->IsPopupVisible()) return;
    OrvantisTransformExtensions::SetChildrenActive(object(), false);
}

void ClearOfPopups::LateUpdate() {
    bool isPopupOpen = popupController() && popupController()->IsPopupVisible();
    const Rect& place = (isPopupOpen ? BesidePopup : OverShop)->rect();
    object().rect().SetSize(place.Size());
    object().SetPosition(place.WorldBox().Centre());
}

void HidePopupButton::OnButtonClicked() {
    // The popup around the button closes even if it is a barrier; HideAll would pass over it.
    if (Ref<IPopup> popup = GetAbove<IPopup>())
        popup->Hide();
    else
        popupController()->HideAll();
}

void HidePopupButton::TappedBeside() {
    if (Looks::MayClose(shown)) OnButtonClicked();
}

// Stamped at each enabling, so MayClose judges by the latest showing.
void HidePopupButton::OnEnable() { shown = Looks::Now(); }

void SettingsButtonController::ButtonClicked() {
    // Has to come first: after Show it would close the settings again.
    popupController()->HideAll();
    PopupSettings::Instance()->Show();
}
