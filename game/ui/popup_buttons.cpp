#include "game/ui/popup_buttons.h"

#include "game/ui/popup_controller.h"

void ButtonShowStore::OnClick() { popupController()->ShowPopup("PopupStore"); }

void DailyRewardButton::ShowDailyReward() { popupController()->ShowPopup("PopupDailyRewards"); }

void DeselectObjectButton::ButtonClicked() { popupController()->HideAll(); }
