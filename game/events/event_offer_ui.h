#pragma once

#include "engine/draw/sprite.h"
#include "game/core/base_component.h"
#include "game/data/state/event_offer_state.h"
#include "game/ui/game_list.h"

class CountdownLabel;
class Image;
class UILabel;

// The picture of an event's offer: the main thing in it, and up to two more at its feet.
class EventOfferSummaryUI : public BaseComponent {
public:
    static void Layout(Describe<EventOfferSummaryUI> d);

    Shared<EventOfferState> OfferState;

    void Refresh();

private:
    Ref<Image> MainIcon, Icon1, Icon2;
    Ref<Image> CrateBody, CrateLid;  // where the picture is large, a crate takes the place of its icon
};

// An event's offer as a card, in its popup or in the store: its picture on the festival's own ground, what it
// costs, and how long it is still to be had. What a card doesn't show, its layout leaves out.
class EventOfferUI : public BaseComponent {
public:
    static void Layout(Describe<EventOfferUI> d);

    Shared<EventOfferState> OfferState;

    void Init(const Shared<EventOfferState>& offer);
    void Refresh();
    void ShowOfferDetails();
    static std::string TitleOf(const EventOfferSetting& offer);

private:
    static std::string CalloutOf(const EventOfferSetting& offer);
    void CheckForBGOverride();

    std::vector<Ref<CountdownLabel>> TimerLabels;
    Ref<UILabel> TitleLabel, CostLabel, DealBannerLabel;
    Ref<Object> GemIcon, DealValueRoot;
    Ref<Image> Background;
    const Sprite* DefaultBGSprite = nullptr;
};

// The cards of the offers that are on show, in the store.
class StoreEventOfferList : public GameList<EventOfferUI, Shared<EventOfferState>> {
public:
    std::vector<Shared<EventOfferState>> GetDataItems() override;
};
