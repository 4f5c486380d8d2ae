/*
 * Lets a click open the settings only while no tutorial highlight shows.
 */
#include "game/ui/hud_settings_button.h"

#include "game/store/popup_settings.h"
#include "game/ui/tutorial_highlight_controller.h"

void HUDSettingsButton::OnClicked() {
    if (!TutorialHighlightController::IsShowing()) PopupSettings::Instance()->Show();
}
