/*
 * Runs the crate button for cards earned through an event's milestones. The count of pending
 * drops, read afresh from the current location's event, drives the badge, the label and what a
 * click does. A click outside the store only opens the store at its crates; inside, it opens the
 * loot box or tells the player how to earn cards.
 */
#include "game/events/event_milestone_drop_crate_ui_controller.h"

#include "game/data/config/texts/language.h"
#include "game/data/state/event_state.h"
#include "game/events/event_manager.h"
#include "game/rewards/popup_crate_open.h"
#include "game/store/popup_store.h"
#include "game/ui/overlay_message.h"
#include "game/ui/ui_label.h"

void EventMilestoneDropCrateUIController::Layout(Describe<EventMilestoneDropCrateUIController> d) {
    using C = EventMilestoneDropCrateUIController;
    d.Field("BadgeRoot", &C::BadgeRoot)
        .Field("PendingCardCountLabel", &C::PendingCardCountLabel)
        .Action("Clicked", &C::Clicked);
}

int EventMilestoneDropCrateUIController::GetEventMilestoneDropCountPending() {
    auto event = EventManager::CurrentLocationEventState();
    return event ? event->GetPendingMilestoneDropCount() : 0;
}

void EventMilestoneDropCrateUIController::Refresh() {
    BadgeRoot->SetActive(GetEventMilestoneDropCountPending() > 0);
    PendingCardCountLabel->SetText(std::to_string(GetEventMilestoneDropCountPending()));
}

void EventMilestoneDropCrateUIController::Clicked() {
    if (auto store = PopupStore::Instance(); !store->IsVisible()) {
        store->Show();
        return store->ShowSection(PopupStoreSections::Crates);
    }
    if (GetEventMilestoneDropCountPending() == 0)
        return overlayMessage()->Show(Language::Lookup("upgrade-to-earn", "Upgrade tables to earn cards!"));
    // A count above zero proves that there is an event here, so the pointer needs no test.
    EventState& event = *EventManager::CurrentLocationEventState();
    PopupCrateOpen::Instance()->OpenLootBox(event.GetPendingMilestoneDropLootBox(), event.Key, [&event] {
        // The pending tables are cleared in the callback and not before, so the drop stays pending
        // until the popup calls it.
        event.PendingMilestoneLootTables = nullptr;
        return true;
    });
    Refresh();
}
