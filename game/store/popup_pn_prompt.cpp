/*
 * Closes the prompt on yes, then registers for notifications if a manager exists.
 */
#include "game/store/popup_pn_prompt.h"

#include "game/online/notification_manager.h"

void PopupPnPrompt::YesClicked() {
    Hide();
    if (auto notifications = NotificationManager::Instance()) notifications->RegisterForNotifications();
}
