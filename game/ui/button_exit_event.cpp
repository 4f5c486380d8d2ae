/*
 * Hands the click on to EventManager and keeps no state.
 */
#include "game/ui/button_exit_event.h"

#include "game/meta/event_manager.h"

void ButtonExitEvent::OnExitEventClicked() { EventManager::ExitEvent(); }
