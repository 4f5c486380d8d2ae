/*
 * Opens the settings popup on a click, unless a tutorial highlight is showing.
 */
#include "game/ui/hud/hud_settings_button.h"

#include "game/app/popup_settings.h"
#include "game/travel/tutorial/tutorial_highlight_controller.h"

void HUDSettingsButton::OnClicked() {
    if (!TutorialHighlightController::IsShowing()) PopupSettings::Instance()->Show();
}
