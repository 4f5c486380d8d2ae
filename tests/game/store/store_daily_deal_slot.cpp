/*
 * Draws one slot of the daily deals and lets the player claim what it offers. Init ties the widget
 * to its slot state, and Refresh derives everything shown from that state: locked, sold out, or an
 * offer with price and reward. A claim by gems, for free, after an advert or as a VIP ends in
 * Clicked, which checks, takes payment, marks the slot as claimed, grants and draws again. What
 * was claimed is kept in the slot state; the widget itself remembers only that an advert is under
 * way.
 */
#include "tests/game/store/store_daily_deal_slot.h"

#include "engine/draw/image.h"
#include "game/app/analytics_manager.h"
#include "game/boosts/ad_manager.h"
#include "game/core/date_time_extensions.h"
#include "game/core/game_events.h"
#include "game/core/number_format.h"
#include "game/core/time_manager.h"
#include "game/data/config/consumable_boost_setting.h"
#include "game/data/config/crate_settings_query.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/language.h"
#include "game/data/config/level_settings.h"
#include "game/data/config/store_chest_setting.h"
#include "game/data/config/store_daily_deal_setting.h"
#include "game/data/state/daily_deal_slot_state.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/inventory_manager.h"
#include "game/events/event_manager.h"
#include "game/store/popup_not_enough_currency.h"
#include "game/ui/flying_rewards.h"
#include "game/ui/overlay_message.h"
#include "game/ui/smooth_move_controller.h"
#include "game/ui/sound_manager.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

// As the configuration names it.
std::string_view Today() {
    // Begins with Monday, so the day offset used as the index must be 0 for Monday and 6 for
    // Sunday.
    constexpr std::string_view days[] = {"Monday", "Tuesday",  "Wednesday", "Thursday",
                                         "Friday", "Saturday", "Sunday"};
    return days[DateTimeExtensions::DayOffset(
        std::chrono::floor<std::chrono::days>(TimeManager::NowDateTime()))];
}

// Falls through to an empty title for a card and for a crate or boost that the settings don't
// know.
std::string TitleOf(const StoreDailyDealSetting& deal) {
    auto settings = GameAccess::gameSettingsManager();
    if (deal.RewardType == DailyDealRewardType::Gems) return Language::Lookup("gems", "Gems");
    if (deal.RewardType == DailyDealRewardType::Chest)
        if (auto chest = settings->FindStoreChest(deal.RewardValue))
            return CrateSettingsQuery::GetName(chest->CrateType);
    if (deal.RewardType == DailyDealRewardType::Boost)
        if (auto boost = settings->FindConsumableBoost(deal.RewardValue)) return boost->ShortDescription();
    return "";
}

}  // namespace

void StoreDailyDealSlot::Layout(Describe<StoreDailyDealSlot> d) {
    using S = StoreDailyDealSlot;
    d.Field("LockedRoot", &S::LockedRoot)
        .Field("SoldOutRoot", &S::SoldOutRoot)
        .Field("CollectedRoot", &S::CollectedRoot)
        .Field("WeekendBannerRoot", &S::WeekendBannerRoot)
        .Field("GemCostRoot", &S::GemCostRoot)
        .Field("AdCostRoot", &S::AdCostRoot)
        .Field("FreeRoot", &S::FreeRoot)
        .Field("ResourceIcon", &S::ResourceIcon)
        .Field("GemCostLabel", &S::GemCostLabel)
        .Field("TitleLabel", &S::TitleLabel)
        .Field("ResourceQuantityLabel", &S::ResourceQuantityLabel)
        .Field("UnlockLabel", &S::UnlockLabel)
        .Field("FreeCollectToggle", &S::FreeCollectToggle)
        .Field("AdCollectToggle", &S::AdCollectToggle)
        .Action("Clicked", &S::Clicked)
        .Action("AdViewClicked", &S::AdViewClicked)
        .Action("VIPClicked", &S::VIPClicked);
}

// Has to run before anything else here, because the other methods use the slot without checking
// it.
void StoreDailyDealSlot::Init(Ptr<DailyDealSlotState> slot) {
    Slot = slot;
    Refresh();
}

void StoreDailyDealSlot::Refresh() {
    bool isUnlocked = Slot->IsUnlocked();
    auto deal = isUnlocked ? Slot->AssignedOfferSetting() : nullptr;
    // A card deal for which no card was assigned has nothing to give, so it counts as sold out. It
    // keeps its place but gets no price or reward.
    bool isSoldOut =
        deal && deal->RewardType == DailyDealRewardType::Card && Slot->AssignedOfferValue.empty();
    // Also shown when the slot is unlocked but has no offer; the unlock text is then empty.
    LockedRoot->SetActive(!deal);
    SoldOutRoot->SetActive(isSoldOut);
    // The days are one text that is searched for today's name, so a deal for "Saturday,Sunday"
    // shows the banner on both days.
    WeekendBannerRoot->SetActive(deal && !isSoldOut &&
                                 deal->ExclusiveDayNames.find(Today()) != std::string::npos);
    UnlockLabel->SetText(isUnlocked ? ""
                                    : Language::Lookup("unlock-at", "Unlock at ") + RequiredLocationName());
    if (!deal || isSoldOut) return;
    ShowPrice(*deal);
    ShowReward(*deal);
}

// Sets each root on every call, because the same widget is drawn again after a claim and what was
// visible before has to go.
void StoreDailyDealSlot::ShowPrice(const StoreDailyDealSetting& deal) {
    bool isOpen = !Slot->HasPurchased;
    CollectedRoot->SetActive(!isOpen);
    GemCostRoot->SetActive(isOpen && !deal.IsFree());
    AdCostRoot->SetActive(isOpen && deal.RequiresAdView());
    FreeRoot->SetActive(isOpen && deal.IsFree());
    GemCostLabel->SetText(std::to_string(Slot->AssignedOfferGemCost()));
    // A player who earns no revenue yet is offered the advert even for a free deal. While an
    // advert is under way, both buttons show that they are loading.
    const char* freeWay = GameStateQuery::IsPlayerGeneratingRevenue() ? "Collect" : "AdCollect";
    FreeCollectToggle->Show(isWaitingForAdView ? "Loading" : freeWay);
    AdCollectToggle->Show(isWaitingForAdView ? "Loading" : "AdCollect");
}

void StoreDailyDealSlot::ShowReward(const StoreDailyDealSetting& deal) {
    ResourceIcon->SetSprite(Slot->AssignedOfferIcon());
    TitleLabel->SetText(TitleOf(deal));
    double count = Slot->AssignedOfferDropCount;
    // A single item gets no number, and a crate gets none however many there are.
    bool isCounted = count > 1 && deal.RewardType != DailyDealRewardType::Chest;
    ResourceQuantityLabel->SetText(isCounted ? "x" + NumberFormat::LetterSuffix(count, 1, true, -1) : "");
}

// Gives an empty name if the slot's setting or its location is missing, so the callers can append
// it without a check.
std::string StoreDailyDealSlot::RequiredLocationName() const {
    auto setting = Slot->Setting();
    auto location = setting ? gameSettingsManager()->FindLevelSettings(setting->RequiredLocation) : nullptr;
    return location ? location->Name : "";
}

// The order matters: payment comes first, so that a refused one leaves the slot open, and the slot
// is marked before anything is granted, so that a further click meets the message and gives
// nothing twice. Only gems and boosts are handed out here; the event announces the claim of every
// kind of deal.
void StoreDailyDealSlot::Clicked() {
    if (!Slot->IsUnlocked()) return overlayMessage()->Show("Reach " + RequiredLocationName() + " to unlock");
    if (Slot->HasPurchased) return overlayMessage()->Show("Already claimed this offer!");
    auto deal = Slot->AssignedOfferSetting();
    if (!deal || !Pay(*deal)) return;
    Slot->HasPurchased = true;
    ++gameState()->TotalDailyDealsClaimed;
    soundManager()->Play("Purchase-Store-Item");
    if (deal->RewardType == DailyDealRewardType::Gems) GrantGems(*deal);
    if (deal->RewardType == DailyDealRewardType::Boost) GrantBoost(*deal);
    GameEvents::Trigger_DailyDealClaimed(deal);
    Refresh();
}

// Deducts gems only from deals that are neither free nor paid with an advert. For the latter,
// AdViewClicked waits for the view before it calls Clicked. If the gems don't suffice, it opens
// the popup, and false stops the claim.
bool StoreDailyDealSlot::Pay(const StoreDailyDealSetting& deal) {
    if (deal.IsFree() || deal.RequiresAdView()) return true;
    int cost = Slot->AssignedOfferGemCost();
    if (!gameState()->DeductGems(cost)) {
        PopupNotEnoughCurrency::Instance()->ShowForCurrency("Gems");
        return false;
    }
    AnalyticsManager::NewStatCall("daily_deal_purchase").Add("source", deal.Key).AddGemSpend(cost).Send();
    return true;
}

void StoreDailyDealSlot::GrantGems(const StoreDailyDealSetting& deal) {
    int gems = Slot->AssignedOfferDropInt();
    overlayMessage()->Show("+" + std::to_string(gems) + " Gems!");
    FlyGems(gems);
    gameState()->AddGems(gems, false);
    // Reports the gems received, apart from the price that Pay reports. A gems deal bought with
    // gems therefore sends both events.
    AnalyticsManager::NewStatCall("daily_deal_collect").Add("source", deal.Key).AddGemEarn(gems).Send();
}

void StoreDailyDealSlot::GrantBoost(const StoreDailyDealSetting& deal) {
    auto boost = gameSettingsManager()->FindConsumableBoost(deal.RewardValue);
    if (!boost) return;
    int count = Slot->AssignedOfferDropInt();
    // The boosts go into the inventory first; the flying icons are only for show and are left out
    // when there is no controller for them.
    InventoryManager::AddItem(boost->Key, count);
    if (auto icons = SmoothMoveController::Instance())
        icons->DropElement("Boost-Radial", "Glass-Ping", {}, &ResourceIcon->object(), boost->IconSprite(),
                           count);
}

void StoreDailyDealSlot::AdViewClicked() {
    auto ads = AdManager::Instance();
    if (!ads) return;
    // Set and drawn before the video is requested, so that an answer given at once can't be
    // overwritten by it.
    isWaitingForAdView = true;
    Refresh();
    // The store may be closed while the video runs, so the callback holds a reference that can be
    // tested and does nothing once the slot is gone.
    ads->ShowRewardedVideo("daily_deal_slot", [self = Ref(this)](bool isRewarded) {
        if (!self) return;
        // Cleared before Clicked, as the refresh at the end of the claim would otherwise still
        // draw the loading state.
        self->isWaitingForAdView = false;
        // Goes through all the checks of Clicked again, since the slot may have changed during the
        // video.
        if (isRewarded) return self->Clicked();
        AdManager::ShowVideoError();
    });
}

// Claims without showing an advert and counts the skipped one, at an event also in the event's own
// state, which may be absent.
void StoreDailyDealSlot::VIPClicked() {
    Clicked();
    ++gameState()->VipAdsSkipped;
    if (!EventManager::IsCurrentLocationEvent()) return;
    if (auto event = EventManager::CurrentLocationEventState()) ++event->EventAdsVIPSkipped;
}
