/*
 * Shows one event offer, lists what it holds and sells it for gems or for money. ShowOffer stores
 * Offer and Source, and Show then draws them; OnHide drops Offer and uses Source to decide whether
 * the store comes back. BuyClicked checks that the event and the offer still stand, then takes the
 * gem path, which finishes at once, or the money path, which answers later through PurchaseSuccess
 * or PurchaseFail. A separate routine waits for a free screen and opens the popup by itself when
 * the cooldowns allow it.
 */
#include "game/events/popup_event_offer.h"

#include "engine/data/text.h"
#include "engine/object/world.h"
#include "game/app/analytics_manager.h"
#include "game/core/asset_manager.h"
#include "game/core/core_extensions.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/core/time_manager.h"
#include "game/core/timer_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/config/rows/event_offer_setting.h"
#include "game/data/config/rows/store_chest_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/events/event_manager.h"
#include "game/events/event_offer_manager.h"
#include "game/events/event_offer_ui.h"
#include "game/location/popup_idle_income.h"
#include "game/rewards/crate_moment.h"
#include "game/store/deal_reward_list.h"
#include "game/store/popup_lazy_purchase.h"
#include "game/store/popup_store.h"
#include "game/store/purchase_query.h"
#include "game/store/selling.h"
#include "game/ui/hud/announcements.h"
#include "game/ui/overlay_message.h"
#include "game/ui/popups/popup_controller.h"

namespace {

std::string Describing(const ConsumableBoostSetting& boost) {
    std::string duration = OrvantisTimespanExtensions::ToReadableStringLong(boost.Duration, 4);
    // A growth boost brings its own text, so the duration worked out above goes unused for it.
    if (boost.BoostType == ConsumableBoostType::GrowthMultiplier) return boost.Description();
    if (boost.BoostType == ConsumableBoostType::InstantIncome)
        return Replaced(Language::Lookup("instant-cash-description", "{0} of Income"), "{0}", duration);
    // With the fallback text, a multiplier shown as 2 gives "2x income for", then the duration,
    // then "in all cities".
    std::string text = Language::Lookup("boost-description", "{0}x income for {1} in all cities");
    return Replaced(Replaced(text, "{0}", Trimmed(CoreExtensions::Readable(boost.Multiplier))), "{1}",
                    duration);
}

// Nothing for what the configuration lacks, and for gear.
std::optional<DealRewardInfo> LineFor(const EventOfferRewardSetting& reward) {
    GameSettingsManager& settings = *GameAccess::gameSettingsManager();
    switch (reward.Type) {
        case EventOfferRewardTypes::Boost:
            if (auto boost = settings.FindConsumableBoost(reward.Value))
                return DealRewardInfo{
                    // A profit boost is listed with a count of 1 whatever its Quantity; other
                    // boosts show the Quantity of the reward.
                    boost->IconSprite(), Describing(*boost),
                    boost->BoostType == ConsumableBoostType::ProfitMultiplier ? 1 : reward.Quantity};
            return {};
        case EventOfferRewardTypes::AdBoost:
            // Value is put into the text as it stands: "2" gives "2x Profit From Ads" with the
            // fallback wording.
            return DealRewardInfo{GameAccess::assetManager()->FindSprite("Event-2x-Ad-View-Banner"),
                                  Replaced(Language::Lookup("ad-boost-description", "{0}x Profit From Ads"),
                                           "{0}", reward.Value)};
        case EventOfferRewardTypes::Gems:
            return DealRewardInfo{reward.IconSprite(),
                                  std::to_string(reward.Quantity) + " " + Language::Lookup("gems", "Gems")};
        case EventOfferRewardTypes::Chest:
            // Here Value is the key of a chest. The line also carries the chest's LootBoxId and is
            // marked as a crate.
            if (auto chest = settings.FindEventStoreChest(reward.Value))
                return DealRewardInfo{chest->IconSprite(), Translated(chest->Name), 1,
                                      DealRewardInfo::DealRewardType::Crate, chest->LootBoxId};
            return {};
        default:
            return {};
    }
}

}  // namespace

void PopupEventOffer::Layout(Describe<PopupEventOffer> d) {
    using P = PopupEventOffer;
    d.Field("SummaryUI", &P::SummaryUI)
        .Field("RewardList", &P::RewardList)
        .Field("ButtonRoot", &P::ButtonRoot)
        .Field("LoadingSpinner", &P::LoadingSpinner)
        .Action("BuyClicked", &P::BuyClicked);
}

// Besides listening for location changes it checks once by hand, as no change need follow after
// the subscription.
void PopupEventOffer::Start() {
    GameEvents::OnLocationChanged.Add(this, &PopupEventOffer::CheckToShowInterstitial);
    EventOfferManager::OnOfferPurchased.Add(this, &PopupEventOffer::EventOfferManager_OnOfferPurchased);
    CheckToShowInterstitial();
}

void PopupEventOffer::OnPause() {
    // Only a world that is no longer paused starts a check, so going into the pause does nothing
    // here.
    if (!world().Paused()) CheckToShowInterstitial();
}

void PopupEventOffer::ShowOffer(Shared<EventOfferState> offer, std::string source) {
    // HideAll may close this very popup, and with "Store" still in Source its OnHide would open
    // the store. For the same reason the new Offer is stored only after HideAll, since OnHide sets
    // it to nothing.
    Source.clear();
    // While the idle income popup is up, nothing is closed and the offer is shown along with it.
    if (!PopupIdleIncome::Instance()->IsVisible()) popupController()->HideAll();
    Offer = std::move(offer);
    Source = std::move(source);
    Show();
}

void PopupEventOffer::Show() {
    BasePopup::Show();
    // Puts the button back in case the popup was last closed while BuyForMoney had the spinner
    // turning.
    ShowPaying(false, *ButtonRoot, *LoadingSpinner);
    auto offer = Offer ? Offer->OfferSetting() : nullptr;
    // Without an offer, or with one whose setting is gone, it closes again before anything is
    // reported or drawn.
    if (!offer) return Hide();
    analyticsManager()->Send("liveops_special_offer_view", {{"offer_id", offer->Key}, {"source", Source}});
    SummaryUI->Init(Offer);
    ListRewards(*offer);
    CrateMoment::Begin();
}

void PopupEventOffer::ListRewards(const EventOfferSetting& offer) {
    RewardList->Rewards.clear();
    // Rewards for which LineFor gives nothing are left out, so the list can be shorter than
    // offer.Rewards.
    for (const EventOfferRewardSetting& reward : offer.Rewards)
        if (auto line = LineFor(reward)) RewardList->Rewards.push_back(*line);
    RewardList->Refresh();
}

// Source is not cleared here, so whoever hides the popup without wanting the store back must clear
// it first, as Refuse does.
void PopupEventOffer::OnHide() {
    Offer = nullptr;
    CrateMoment::ResumeMusic();
    if (Source == "Store") PopupStore::Instance()->Show();
}

// PurchaseSuccess and the handler of OnOfferPurchased both come here; the check lets the later one
// pass when the popup is already closed.
void PopupEventOffer::HideIfVisible() {
    if (IsVisible()) Hide();
}

// The event may have ended while the player was looking: then nothing is taken.
void PopupEventOffer::BuyClicked() {
    auto event = EventManager::CurrentLocationEventState();
    auto offer = Offer->OfferSetting();
    if (!event || event->HasEventEnded() || !offer)
        return Refuse(Language::Lookup("offer-over", "This offer has ended."));
    if (!offer->IsIAPOffer()) return BuyForGems(*event, *offer);
    if (Offer->IsOverPurchaseLimit())
        return Refuse(Language::Lookup("offer-sold-out", "This offer is not available to purchase again!"));
    BuyForMoney(*offer);
}

void PopupEventOffer::Refuse(const std::string& why) {
    // Cleared before Hide, so that the store does not come up together with the message.
    Source.clear();
    Hide();
    overlayMessage()->Show(why);
}

void PopupEventOffer::BuyForGems(EventState& event, const EventOfferSetting& offer) {
    // DeductGems both tests and takes. If it returns false nothing is granted, and the player is
    // led to PopupLazyPurchase with the price.
    if (!gameState()->DeductGems(offer.GemCost)) return PopupLazyPurchase::ShowForGems(offer.GemCost);
    EventOfferManager::PurchaseOffer(event, offer.Key, Source);
    AnalyticsManager::NewStatCall("event_offer_purchase")
        .Add("offer_id", offer.Key)
        .AddGemSpend(offer.GemCost)
        .Send();
    // Source is needed up to here, as PurchaseOffer receives it; a hide that happens during that
    // call still sees the old value.
    Source.clear();
}

void PopupEventOffer::BuyForMoney(const EventOfferSetting& offer) {
    // The button gives way to the spinner until one of the two callbacks switches it back.
    ShowPaying(true, *ButtonRoot, *LoadingSpinner);
    SellForMoney(*this, offer.IAPProductId, &PopupEventOffer::PurchaseSuccess,
                 &PopupEventOffer::PurchaseFail);
}

void PopupEventOffer::PurchaseSuccess(const IAPPurchaseInfo&) {
    ShowPaying(false, *ButtonRoot, *LoadingSpinner);
    HideIfVisible();
}

// The popup is not hidden, so the button is there again for another try.
void PopupEventOffer::PurchaseFail() {
    ShowPaying(false, *ButtonRoot, *LoadingSpinner);
    ShowPurchaseError();
}

void PopupEventOffer::CheckToShowInterstitial() {
    // Stopping the earlier routine first keeps a single one waiting, however often the location
    // changes or the game resumes.
    interstitial.Stop();
    interstitial = StartRoutine(ShowInterstitialOnceFree());
}

Routine PopupEventOffer::ShowInterstitialOnceFree() {
    co_await NextFrame();
    co_await Until([] { return gameScene() && Announcements::IsScreenFree(); });
    // The event is read only after the wait, because the player may have moved to another location
    // in the meantime.
    auto event = EventManager::CurrentLocationEventState();
    if (!Announcements::AreWanted || !event || !IsInterstitialDue(*event)) co_return;
    // The cooldown starts before the popup opens, so the next check already finds the timer
    // running.
    TimerManager::SetTimeLeft(event->EventOfferInterstitialTimerId(),
                              defaultSettings()->EventOfferInterstitialCooldown);
    // front() relies on IsInterstitialDue, which has just made sure that there is an active offer.
    ShowOffer(event->ActiveOffers().front(), "Interstitial");
}

// All four conditions must hold: a displayed prestige level of 2 or more, an active offer, enough
// time since the last purchase, and a finished interstitial timer.
bool PopupEventOffer::IsInterstitialDue(const EventState& event) {
    return event.LocationState()->DisplayPrestigeLevel() > 1 && !event.ActiveOffers().empty() &&
           TimeManager::TimeSince(PurchaseQuery::LastPurchaseTimestamp()) >
               defaultSettings()->PackageDealInterstitialPurchaseCooldown &&
           TimerManager::HasFinished(event.EventOfferInterstitialTimerId(), true);
}
