/*
 * Fills the cards and pictures of event offers. A card takes its texts, price and countdown from
 * the offer's setting and state, then passes the same state to the summaries below it, which
 * choose the sprites. The background comes later, when the location's skin has arrived. The
 * store's list supplies the offers that are active at the current event.
 */
#include "game/events/event_offer_ui.h"

#include "engine/data/text.h"
#include "engine/draw/image.h"
#include "game/core/asset_manager.h"
#include "game/data/config/crate_skin.h"
#include "game/data/config/rows.h"
#include "game/data/config/rows/event_offer_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/event_state.h"
#include "game/events/event_manager.h"
#include "game/events/popup_event_offer.h"
#include "game/location/location_skin.h"
#include "game/location/location_skin_manager.h"
#include "game/ui/countdown_label.h"
#include "game/ui/ui_label.h"

namespace {

// Matches the sprite itself and not its name, so the offer must use the very icon that a crate
// skin holds.
Ptr<const CrateSkin> CrateWithIcon(const Sprite* icon) {
    return FirstWhere(CrateSkinsPrefab::Reference()->Skins,
                      [&](auto& skin) { return skin.IconSprite == icon; });
}

// A layout may leave the image out, and then nothing happens. With no sprite, the image is
// emptied, so nothing stays from an offer shown earlier.
void ShowLarge(Ref<Image> icon, Ptr<const Sprite> sprite) {
    if (icon) icon->SetSprite(sprite ? GameAccess::assetManager()->FindLargeSprite(sprite->Name) : nullptr);
}

}  // namespace

void EventOfferSummaryUI::Layout(Describe<EventOfferSummaryUI> d) {
    using S = EventOfferSummaryUI;
    d.Field("MainIcon", &S::MainIcon)
        .Field("CrateBody", &S::CrateBody)
        .Field("CrateLid", &S::CrateLid)
        .Field("Icon1", &S::Icon1)
        .Field("Icon2", &S::Icon2);
}

void EventOfferSummaryUI::Refresh() {
    const EventOfferSetting& offer = *OfferState->OfferSetting();
    // Only a layout that has a crate body looks for a crate; elsewhere the plain icon is used. The
    // next lines fill either the main icon or the two crate parts and empty the other.
    auto crate = CrateBody ? CrateWithIcon(offer.IconSprite()) : nullptr;
    ShowLarge(MainIcon, crate ? nullptr : offer.IconSprite());
    ShowLarge(CrateBody, crate ? crate->BodySprite : nullptr);
    ShowLarge(CrateLid, crate ? crate->LidSprite : nullptr);
    // The name is tested first, so that no sprite is asked for when the offer has no such icon.
    ShowLarge(Icon1, offer.SubIcon1Name.empty() ? nullptr : offer.SubIcon1Sprite());
    ShowLarge(Icon2, offer.SubIcon2Name.empty() ? nullptr : offer.SubIcon2Sprite());
}

void EventOfferUI::Layout(Describe<EventOfferUI> d) {
    using U = EventOfferUI;
    d.Field("TimerLabels", &U::TimerLabels)
        .Field("TitleLabel", &U::TitleLabel)
        .Field("CostLabel", &U::CostLabel)
        .Field("GemIcon", &U::GemIcon)
        .Field("DealBannerLabel", &U::DealBannerLabel)
        .Field("DealValueRoot", &U::DealValueRoot)
        .Field("Background", &U::Background)
        .Field("DefaultBGSprite", &U::DefaultBGSprite)
        .Action("ShowOfferDetails", &U::ShowOfferDetails);
}

void EventOfferUI::Init(const Shared<EventOfferState>& offer) {
    OfferState = offer;
    Refresh();
}

void EventOfferUI::Refresh() {
    // Without an offer or its setting, the card keeps what it last showed.
    auto offer = OfferState ? OfferState->OfferSetting() : nullptr;
    if (!offer) return;
    TitleLabel->SetText(TitleOf(*offer));
    DealBannerLabel->SetText(CalloutOf(*offer));
    DealValueRoot->SetActive(!offer->CalloutText.empty());
    // The price is either real money, already formatted, or a bare number of gems, which is why
    // the gem icon shows only for the latter.
    CostLabel->SetText(offer->IsIAPOffer() ? offer->IAPPriceFormatted() : std::to_string(offer->GemCost));
    GemIcon->SetActive(!offer->IsIAPOffer());
    for (auto& label : TimerLabels)
        label->SecondsLeft = [state = OfferState] { return double(state->OfferTimeRemaining()); };
    for (EventOfferSummaryUI* summary : AllBelow<EventOfferSummaryUI>(true)) {
        // The state has to be set before the summary refreshes, as its Refresh follows the pointer
        // without a test.
        summary->OfferState = OfferState;
        summary->Refresh();
    }
    if (Background) CheckForBGOverride();
}

// The offer's own title wins. Without one, the event gives its name: "Spring" becomes "Spring
// Offer" in the default text. Away from an event there is no name to use, so the empty title goes
// through as it is.
std::string EventOfferUI::TitleOf(const EventOfferSetting& offer) {
    auto event = EventManager::CurrentLocationEventSetting();
    if (!offer.Title.empty() || !event) return Translated(offer.Title);
    return Replaced(Language::Lookup("event-offer", "{name} Offer"), "{name}", Translated(event->Name));
}

std::string EventOfferUI::CalloutOf(const EventOfferSetting& offer) {
    const std::string& text = offer.CalloutText;
    // The small spelling is looked for first: "3x Value" doesn't contain "value", so there the
    // capitalised word is the one replaced by the translation.
    return Replaced(text, text.find("value") != text.npos ? "value" : "Value",
                    Language::Lookup("value", "value"));
}

void EventOfferUI::CheckForBGOverride() {
    // The skin may arrive after the card is gone, so the callback holds a Ref and tests it instead
    // of relying on this. A skin without offer art brings back the default background.
    locationSkinManager()->GetCurrentLocationSkinAsync([self = Ref(this)](Ref<LocationSkin> skin) {
        if (self && skin)
            self->Background->SetSprite(skin->OfferArtBG ? skin->OfferArtBG : self->DefaultBGSprite);
    });
}

void EventOfferUI::ShowOfferDetails() { PopupEventOffer::Instance()->ShowOffer(OfferState, "Store"); }

// Unlike the list at the edge of the shop, this one sets no limit on the number of offers. Away
// from an event it is empty.
std::vector<Shared<EventOfferState>> StoreEventOfferList::GetDataItems() {
    auto event = EventManager::CurrentLocationEventState();
    if (!event) return {};
    return event->ActiveOffers();
}
