#pragma once

#include "game/core/base_game_manager.h"
#include "game/data/config/rows.h"
#include "game/data/state/event_offer_state.h"

class EventState;
struct SegmentationValue;

// What is on sale at an event, for a time and for gems or real money. An offer begins when the player meets
// its conditions, and is promoted once; of those that run, one for each of two slots is on show. The manager
// hands over what was bought; the price is taken by whoever calls it.
class EventOfferManager : public BaseGameManager<EventOfferManager> {
public:
    using Offers = std::vector<Shared<EventOfferState>>;

    static inline Signal<const EventOfferSetting&> OnOfferPurchased;
    static inline Signal<EventOfferState&> OnOfferAssigned;

    void RefreshOffers(EventState& event);
    // Those on show, the first slot's first.
    Offers GetActiveOffers(const EventState& event);
    static Ptr<EventOfferState> GetActiveOfferForSlot(const EventState& event, int slotId);
    static Rows<EventOfferSetting> GetOffersUnderPurchaseLimit(const EventState& event);
    // No offer is kept for one kind of buyer.
    static Rows<EventOfferSetting> GetSegmentedOffersUnderPurchaseLimit(const EventState&,
                                                                        const SegmentationValue&) {
        return {};
    }

    // An unknown id is an error, for by now it has been paid for.
    static void PurchaseOffer(EventState& event, std::string_view offerId, const std::string& source);
    static int GetPurchaseCount(const EventState& event, std::string_view offerId);
    static bool HasPurchasedOffer(const EventState& event, std::string_view offerId) {
        return GetPurchaseCount(event, offerId) > 0;
    }

    // After these, further offers may be due.
    void GameEvents_OnPlotAssigned() { RefreshOffersHere(); }
    void OnSegmentAssigned(const SegmentationValue&) { RefreshOffersHere(); }

    void Wake();
    void Update();

private:
    void OnLocationChanged();
    void RefreshOffersHere();
    static bool MeetsPrerequisites(const EventState& event, const EventOfferSetting& offer);
    void UpdateCurrentOffers(const EventState& event);

    std::optional<Offers> currentEventOffers;
    Shared<EventOfferState> offerToPromote;
    float _offerDisplayTimer = 0;  // only the first promotion of a run waits
};
