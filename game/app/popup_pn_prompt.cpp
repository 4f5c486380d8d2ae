/*
 * Closes the popup first, then registers if there is a notification manager.
 */
#include "game/app/popup_pn_prompt.h"

#include "game/app/notification_manager.h"

void PopupPnPrompt::YesClicked() {
    Hide();
    if (auto notifications = NotificationManager::Instance()) notifications->RegisterForNotifications();
}
