#include "game/ui/hud_settings_button.h"

#include "game/store/popup_settings.h"

void HUDSettingsButton::OnClicked() { PopupSettings::Instance()->Show(); }
