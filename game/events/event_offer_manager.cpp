/*
 * Assigns offers to an event's state, picks those on show, promotes a new one and hands over what
 * is bought. RefreshOffers is the centre: arrivals, purchases and other triggers lead to it, and
 * it turns settings whose conditions are met into states, rebuilds the list on show and then
 * announces what is new. The first new offer may be held as a promotion, which the update loop
 * shows once the delay has passed and the screen is free.
 */
#include "game/events/event_offer_manager.h"

#include "engine/object/world.h"
#include "game/app/analytics_manager.h"
#include "game/app/segmentation_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/events/event_manager.h"
#include "game/events/event_report.h"
#include "game/events/popup_event_offer.h"
#include "game/ui/flying/doober_controller.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/hud/announcements.h"
#include "game/ui/overlay_message.h"

namespace {

// Overriding offers come first. Then the higher required plot wins, but only if both have one: 5
// beats 3 whatever their start times, while 5 against 0 is decided by the later start.
bool GoesBefore(const EventOfferState& one, const EventOfferState& other) {
    const EventOfferSetting &a = *one.OfferSetting(), &b = *other.OfferSetting();
    if (a.OverrideOffer() != b.OverrideOffer()) return a.OverrideOffer();
    if (a.RequiredPlotIndex > 0 && b.RequiredPlotIndex > 0 && a.RequiredPlotIndex != b.RequiredPlotIndex)
        return a.RequiredPlotIndex > b.RequiredPlotIndex;
    return one.StartedTimestamp > other.StartedTimestamp;
}

Shared<EventOfferState> Assign(EventState& event, const EventOfferSetting& offer) {
    return event.EventOffers.emplace_back(std::make_shared<EventOfferState>(offer.Key));
}

// A better speed from videos isn't handed over: the event reads it off the offers that were bought.
void Grant(const EventOfferRewardSetting& reward) {
    // The item goes into the inventory whether or not its setting is found, as the setting serves
    // only the falling crate or boost. Other reward types pass through with no effect.
    GameSettingsManager& settings = *GameAccess::gameSettingsManager();
    if (reward.Type == EventOfferRewardTypes::Gems) {
        GameAccess::gameState()->AddGems(reward.Quantity, true);
        FlyGems(reward.Quantity);
    } else if (reward.Type == EventOfferRewardTypes::Chest) {
        InventoryManager::AddItem(reward.Value, reward.Quantity);
        if (auto chest = settings.FindEventStoreChest(reward.Value))
            GameAccess::dooberController()->DropCrate(chest->CrateType, {}, 0);
    } else if (reward.Type == EventOfferRewardTypes::Boost) {
        InventoryManager::AddItem(reward.Value, reward.Quantity);
        if (auto boost = settings.FindConsumableBoost(reward.Value))
            GameAccess::dooberController()->DropBoost(*boost, reward.Quantity, {});
    }
}

}  // namespace

void EventOfferManager::Wake() {
    GameEvents::OnLocationChanged.Add(this, &EventOfferManager::OnLocationChanged);
}

void EventOfferManager::OnLocationChanged() {
    // The waiting promotion belongs to the place just left, so it is dropped before the refresh
    // can choose another.
    offerToPromote = nullptr;
    RefreshOffersHere();
}

void EventOfferManager::RefreshOffersHere() {
    if (auto event = EventManager::CurrentLocationEventState()) RefreshOffers(*event);
}

// A promotion interrupts nothing: it waits until the screen is free.
void EventOfferManager::Update() {
    if (!offerToPromote || !Announcements::AreWanted) return;
    // Time is counted only while a promotion is waiting and announcements are wanted, and a busy
    // screen doesn't stop the count.
    _offerDisplayTimer += world().Frame().Delta;
    if (_offerDisplayTimer < defaultSettings()->EventPromoDelay || !Announcements::IsScreenFree()) return;
    // The exchange empties the field first, so a promotion gets one chance: if the offer has run
    // out meanwhile, it is dropped without being shown.
    if (auto offer = std::exchange(offerToPromote, nullptr); offer->IsActive())
        PopupEventOffer::Instance()->ShowOffer(offer, "assigned_interstitial");
}

void EventOfferManager::RefreshOffers(EventState& event) {
    Offers assigned;
    for (const EventOfferSetting* offer : GetOffersUnderPurchaseLimit(event))
        if (!event.FindOffer(offer->Key) && MeetsPrerequisites(event, *offer))
            assigned.push_back(Assign(event, *offer));
    // The list on show is rebuilt before the signal goes out, so listeners that ask for the active
    // offers find the new ones in it.
    UpdateCurrentOffers(event);
    for (auto& offer : assigned) OnOfferAssigned(*offer);
    // Several offers may be assigned at once, but only the first is promoted, and none before the
    // event's tutorial has been seen.
    if (!assigned.empty() && PopupEventOffer::Instance() && EventManager::IsCurrentLocationEvent() &&
        event.HasSeenTutorial)
        offerToPromote = assigned.front();
}

// An empty RequiredPurchase sets no condition. The renovation level may equal the requirement, so
// level 2 satisfies a required 2.
bool EventOfferManager::MeetsPrerequisites(const EventState& event, const EventOfferSetting& offer) {
    return (offer.RequiredPurchase.empty() || HasPurchasedOffer(event, offer.RequiredPurchase)) &&
           event.LocationState()->DisplayPrestigeLevel() >= offer.RequiredRenovation;
}

void EventOfferManager::UpdateCurrentOffers(const EventState& event) {
    currentEventOffers.emplace();
    for (int slot : {1, 2})
        if (auto offer = GetActiveOfferForSlot(event, slot)) currentEventOffers->emplace_back(offer);
}

// Built on first use and then kept between calls. Offers that run out are dropped here, but the
// slot they leave stays empty until UpdateCurrentOffers runs again.
EventOfferManager::Offers EventOfferManager::GetActiveOffers(const EventState& event) {
    if (!currentEventOffers) UpdateCurrentOffers(event);
    std::erase_if(*currentEventOffers, [](auto& offer) { return !offer->IsActive(); });
    return *currentEventOffers;
}

Ptr<EventOfferState> EventOfferManager::GetActiveOfferForSlot(const EventState& event, int slotId) {
    Ptr<EventOfferState> first;
    for (auto& offer : event.EventOffers) {
        // A slot of 0 or less counts as slot 1, so an offer without a slot of its own still
        // competes for the first.
        if (!offer->IsActive() || std::max(1, offer->OfferSetting()->OfferSlot) != slotId) continue;
        if (!first || GoesBefore(*offer, *first)) first = offer;
    }
    return first;
}

// The pointers lead into the event's balance settings, which keep ownership. An event without a
// setting or balance has no offers.
Rows<EventOfferSetting> EventOfferManager::GetOffersUnderPurchaseLimit(const EventState& event) {
    auto setting = event.eventSetting();
    auto balance = setting ? setting->BalanceSettings() : nullptr;
    if (!balance) return {};
    Rows<EventOfferSetting> offers;
    for (auto& offer : balance->EventOffers)
        if (!offer->IsSoldOutAfter(GetPurchaseCount(event, offer->Key))) offers.push_back(offer.get());
    return offers;
}

int EventOfferManager::GetPurchaseCount(const EventState& event, std::string_view offerId) {
    auto offer = event.FindOffer(offerId);
    return offer ? offer->PurchaseCount : 0;
}

// The rewards come first, then the record, then the refresh and last the signal, so listeners find
// the purchase already counted.
void EventOfferManager::PurchaseOffer(EventState& event, std::string_view offerId,
                                      const std::string& source) {
    const EventOfferSetting& offer = *gameSettingsManager()->FindEventOffer(offerId);
    std::ranges::for_each(offer.Rewards, Grant);

    Ptr<EventOfferState> state = event.FindOffer(offer.Key);
    // The offer may be bought without ever having been assigned, and the purchase still needs a
    // state to be counted in.
    if (!state) state = Assign(event, offer);
    state->PurchasedTimestamp = TimeManager::Time();
    state->PurchaseCount++;
    // The new count can meet another offer's RequiredPurchase or use up this one's limit, hence
    // the refresh.
    if (!SegmentationManager::IsSegmentationEligible()) Instance()->RefreshOffers(event);

    EventReport::OfPurchase(event, offer).Add("source", source).Send();
    overlayMessage()->Show(
        Language::Lookup("purchase-thanks", "Items added to inventory.  Thanks for your support!"));
    OnOfferPurchased(offer);
}
