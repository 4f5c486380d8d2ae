/*
 * Tells whether a popup may come up by itself right now.
 */
#include "game/ui/hud/announcements.h"

#include "game/core/time_manager.h"
#include "game/events/event_progress_hud.h"
#include "game/ui/hud/hud_controller.h"
#include "game/ui/popups/popup_controller.h"

bool Announcements::IsScreenFree() {
    auto popups = PopupController::Instance();
    // Without a popup controller the answer is no, whereas a missing HUD or progress display
    // further down doesn't stand in the way.
    if (!popups || popups->IsPopupVisible() || TimeManager::IsSyncing) return false;
    auto hud = HUDController::Instance();
    auto progress = hud ? hud->GetBelow<EventProgressHUD>() : nullptr;
    return !progress || !progress->IsCelebrating();
}
