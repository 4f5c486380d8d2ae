/*
 * Tells whether the screen is free; without a PopupController instance it is not.
 */
#include "game/ui/announcements.h"

#include "game/core/time_manager.h"
#include "game/ui/popup_controller.h"

bool Announcements::IsScreenFree() {
    auto popups = PopupController::Instance();
    return popups && !popups->IsPopupVisible() && !TimeManager::IsSyncing;
}
