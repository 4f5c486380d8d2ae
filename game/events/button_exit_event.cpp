/*
 * Hands the tap to the event manager, which chooses the destination.
 */
#include "game/events/button_exit_event.h"

#include "game/events/event_manager.h"

void ButtonExitEvent::OnExitEventClicked() { EventManager::ExitEvent(); }
