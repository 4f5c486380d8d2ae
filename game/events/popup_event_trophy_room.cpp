/*
 * Shows the trophies a player has earned and the events he missed. Opening the room refreshes the
 * earned list, which also counts the trophies, and that count picks between the banner and the
 * empty notice. Missed events come from one shared function, used both for the list and for
 * deciding whether its section appears.
 */
#include "game/events/popup_event_trophy_room.h"

#include "engine/draw/image.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/event_completed_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/ui/ui_label.h"

void TrophyInfoComponent::Layout(Describe<TrophyInfoComponent> d) {
    using T = TrophyInfoComponent;
    d.Field("TrophyTitle", &T::TrophyTitle)
        .Field("TrophyDescription", &T::TrophyDescription)
        .Field("TrophyImage", &T::TrophyImage);
}

// An earned trophy is titled by its reward type, with the event's name below.
void TrophyInfoComponent::Init(const Shared<EventCompletedState>& trophy) {
    TrophyTitle->SetText(EventCompletedState::GetRewardTitle(trophy->RewardType));
    TrophyDescription->SetText(Translated(trophy->GetEventCompletedSetting()->Name));
    TrophyImage->SetSprite(EventCompletedState::GetTrophySprite(trophy->RewardType));
}

// Here the event's name is the title instead, as there is no reward type to name.
void TrophyInfoComponent::Init(const EventSetting* missed) {
    TrophyTitle->SetText(Translated(missed->Name));
    TrophyDescription->SetText(Language::Lookup("trophy-none", "No Trophy Earned"));
    TrophyImage->SetSprite(EventSetting::DefaultIcon());
}

std::vector<Shared<EventCompletedState>> EarnedTrophyList::GetDataItems() {
    // This is a reference, so entries whose event is no longer configured are removed from the
    // game state itself, not just from the display.
    std::vector<Shared<EventCompletedState>>& trophies = gameState()->AllEventCompletedState;
    std::erase_if(trophies, [](auto& trophy) { return !trophy->GetEventCompletedSetting(); });
    TrophyCount = int(trophies.size());
    return trophies;
}

Rows<EventSetting> MissedTrophyList::GetDataItems() { return PopupEventTrophyRoom::GetAllMissedEvents(); }

void PopupEventTrophyRoom::Layout(Describe<PopupEventTrophyRoom> d) {
    using P = PopupEventTrophyRoom;
    d.Field("TrophyListController", &P::TrophyListController)
        .Field("NoTrophiesRoot", &P::NoTrophiesRoot)
        .Field("HasTrophiesBanner", &P::HasTrophiesBanner)
        .Field("MissedEventBanner", &P::MissedEventBanner)
        .Field("MissedEventsRoot", &P::MissedEventsRoot)
        .Action("ShowTrophyRoom", &P::ShowTrophyRoom);
}

Rows<EventSetting> PopupEventTrophyRoom::GetAllMissedEvents() {
    // With no completion records at all, no event counts as missed.
    if (gameState()->AllEventCompletedState.IsNull()) return {};
    Rows<EventSetting> events = EventManager::LifetimeEvents();
    std::erase_if(events, [](const EventSetting* event) {
        auto trophy = gameState()->FindEventCompletedState(event->Key);
        // An event stays in the list if it has ended and was not completed. A record alone is not
        // enough: one whose HasCompleted is false still counts as missed.
        return !event->HasEventEnded() || (trophy && trophy->HasCompleted());
    });
    return events;
}

void PopupEventTrophyRoom::OnShow() {
    // Must come first, because TrophyCount is set while the list fetches its items.
    TrophyListController->Refresh();
    NoTrophiesRoot->SetActive(TrophyListController->TrophyCount == 0);
    HasTrophiesBanner->SetActive(TrophyListController->TrophyCount > 0);
    bool hasMissed = !GetAllMissedEvents().empty();
    MissedEventBanner->SetActive(hasMissed);
    MissedEventsRoot->SetActive(hasMissed);
}
