/*
 * Wake subscribes to changes of location and then calls the subclass's Refresh once itself, so
 * that the first location is covered too.
 */
#include "game/ui/hud/event_visibility.h"

#include "game/core/game_events.h"
#include "game/core/orvantis_transform_extensions.h"
#include "game/events/event_manager.h"

void LocationKindSwitch::Wake() {
    GameEvents::OnLocationChanged.Add(this, &LocationKindSwitch::Refresh);
    Refresh();
}

void LocationKindSwitch::ShowChildren(bool on) {
    OrvantisTransformExtensions::SetChildrenActive(object(), on);
}

// The comparison serves both settings: at an event, VisibleIfEvent false gives true == false,
// which hides the children.
void EventVisibility::Refresh() { ShowChildren(EventManager::IsCurrentLocationEvent() == VisibleIfEvent); }

void CardEventVisibility::Refresh() {
    // Without an event manager, no card event is assumed.
    ShowChildren((eventManager() && EventManager::IsCurrentLocationCardEvent()) == ShowIfCardEvent);
}

void EventOffset::Refresh() {
    object().rect().SetAnchoredPosition(EventManager::IsCurrentLocationEvent() ? OffsetIfEvent
                                                                               : OffsetIfNotEvent);
}
