#pragma once

#include "game/core/base_component.h"
#include "game/data/state/event_offer_state.h"
#include "game/ui/ui_list_controller.h"

class CountdownLabel;
class Image;

// An offer at the edge of an event's shop, with the time that it has left. It goes when the offer does.
class EventOfferHUDIcon : public BaseComponent {
public:
    static void Layout(Describe<EventOfferHUDIcon> d);

    Shared<EventOfferState> Offer;
    Ref<CountdownLabel> TimerLabel;
    Ref<Image> Icon;

    void Refresh(bool animate);
    void OnClicked();

    void Update();

private:
    void Appear();

    bool isWaitingToAppear = false;  // until no popup hides it
};

// The offers that are on show, one below the other. On arrival they jump in.
class EventOfferHUDList : public UIListController<EventOfferHUDIcon, Shared<EventOfferState>> {
public:
    static void Layout(Describe<EventOfferHUDList> d) {
        d.Field("OfferDisplayLimit", &EventOfferHUDList::OfferDisplayLimit);
    }

    int OfferDisplayLimit = 2;

    std::vector<Shared<EventOfferState>> GetDataItems() override;
    void RefreshDisplayItem(EventOfferHUDIcon& icon, const Shared<EventOfferState>& offer) override;
    void PostRefresh() override { animateIcons = false; }

    void Start();

private:
    void Arrive();

    bool animateIcons = false;
};
