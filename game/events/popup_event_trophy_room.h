#pragma once

#include "game/data/config/rows.h"
#include "game/data/state/saved_record.h"
#include "game/ui/game_list.h"
#include "game/ui/popups/base_popup.h"

class EventCompletedState;
class Image;
class UILabel;
struct EventSetting;

// One place in the trophy room: a trophy and where it was won, or an event that brought none.
class TrophyInfoComponent : public BaseComponent {
public:
    static void Layout(Describe<TrophyInfoComponent> d);

    Ref<UILabel> TrophyTitle, TrophyDescription;
    Ref<Image> TrophyImage;

    void Init(const Shared<EventCompletedState>& trophy);
    void Init(const EventSetting* missed);
};

class EarnedTrophyList : public GameList<TrophyInfoComponent, Shared<EventCompletedState>> {
public:
    int TrophyCount = 0;

    // Trophies of events that the configuration has lost are thrown away.
    std::vector<Shared<EventCompletedState>> GetDataItems() override;
};

class MissedTrophyList : public GameList<TrophyInfoComponent, const EventSetting*> {
public:
    Rows<EventSetting> GetDataItems() override;
};

// The trophies that the player has won at events and, once he has one, the events that he has missed.
class PopupEventTrophyRoom : public BasePopup<PopupEventTrophyRoom> {
public:
    static void Layout(Describe<PopupEventTrophyRoom> d);

    Ref<EarnedTrophyList> TrophyListController;
    Ref<Object> NoTrophiesRoot, HasTrophiesBanner, MissedEventBanner, MissedEventsRoot;

    void ShowTrophyRoom() { Show(); }
    static Rows<EventSetting> GetAllMissedEvents();

    void OnShow() override;
};
