/*
 * Offers a way on when a purchase costs more than the player has. ShowLazyPurchase stores
 * currency, cost, location and callback, and Refresh, repeated by Update while the popup is
 * visible, picks the buttons and keeps the gem price current. Paying with gems, watching a video
 * and being VIP all end in PurchaseRequiredCurrency, which runs the callback. GemCost tells the
 * callback the price, and is 0 on the two free ways.
 */
#include "game/store/popup_lazy_purchase.h"

#include "game/boosts/ad_manager.h"
#include "game/core/timer_manager.h"
#include "game/data/config/currency_skin.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/vip_state.h"
#include "game/store/popup_chest_info.h"
#include "game/store/popup_store.h"
#include "game/ui/hud/currency_sprites.h"
#include "game/ui/overlay_message.h"
#include "game/ui/paying.h"
#include "game/ui/sound_manager.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

void PopupLazyPurchase::Layout(Describe<PopupLazyPurchase> d) {
    using P = PopupLazyPurchase;
    d.Field("Title", &P::Title)
        .Field("Description", &P::Description)
        .Field("GemCostLabel", &P::GemCostLabel)
        .Field("GemAdCostLabel", &P::GemAdCostLabel)
        .Field("GemPurchaseButton", &P::GemPurchaseButton)
        .Field("BuyOrWatchRoot", &P::BuyOrWatchRoot)
        .Field("AdViewButtonRoot", &P::AdViewButtonRoot)
        .Field("VIPButtonRoot", &P::VIPButtonRoot)
        .Field("StoreNavigateButton", &P::StoreNavigateButton)
        .Field("IconToggle", &P::IconToggle)
        .Field("AdViewToggle", &P::AdViewToggle)
        .Action("PurchaseRequiredCurrency", &P::PurchaseRequiredCurrency)
        .Action("OnVideoClick", &P::OnVideoClick)
        .Action("OnVIPClick", &P::OnVIPClick);
}

void PopupLazyPurchase::ShowLazyPurchase(const std::string& type, double cost,
                                         Ptr<GrowLocationState> location,
                                         std::function<void()> confirmCallback) {
    if (!gameState()->HasCompletedTutorial) return;
    // GetCurrencyDifference reads the location, the currency and the cost, so all three are set
    // before it is called.
    locationId = location ? location->LocationId : gameState()->CurrentLocationId;
    CurrencyType = StoreNavigateButton->StoreTargetTab = type;
    UpgradeCost = cost;
    CurrencyDifference = GetCurrencyDifference();
    // RefreshCash can only raise this flag, so each showing has to start with it lowered.
    isTimeExeeded = false;
    CallbackIfLazyPurchaseConfirmed = std::move(confirmCallback);

    Show();
    AdViewToggle->Show("Buttons");
    IconToggle->Show(type == "Gems" ? "Gem-Item" : "Cash-Item");
    // The popup may be about another location than the current one, so its cash icons are pointed
    // there.
    for (CurrencySprite* cash : AllBelow<CurrencySprite>()) {
        cash->LocationId = locationId;
        cash->Refresh();
    }
    Refresh();
}

// ShowLazyPurchase would return without a word during the tutorial, hence the message. The
// callback is empty because gems only ever get the store button.
void PopupLazyPurchase::ShowForGems(int cost) {
    if (!gameState()->HasCompletedTutorial) return overlayMessage()->Show(TooFewGems());
    Instance()->ShowLazyPurchase("Gems", cost, nullptr, [] {});
}

// An id that isn't found falls back to the location that the base popup would use.
Ptr<GrowLocationState> PopupLazyPurchase::LocationState() const {
    Ptr<GrowLocationState> asked = gameState()->FindLocationState(locationId);
    return asked ? asked : BasePopup::LocationState();
}

// What is missing is positive: a cost of 500 with 320 in cash gives 180. Cash is read anew on each
// call, so the result shrinks as the shop earns. For gems the whole cost comes back, whatever the
// player owns.
double PopupLazyPurchase::GetCurrencyDifference() const {
    if (CurrencyType == "Cash") return UpgradeCost - LocationState()->Cash();
    return CurrencyType == "Tokins" ? UpgradeCost - gameState()->Tokins() : UpgradeCost;
}

std::string PopupLazyPurchase::CurrencyName() const {
    return CurrencyType == "Tokins" ? CurrencySkin::TokinNamePlural() : CurrencyType;
}

void PopupLazyPurchase::Update() {
    if (IsVisible()) Refresh();
}

// Whether cash was missing is judged by the difference at opening, while RefreshCash prices the
// current one. A currency other than gems or cash closes the popup at once, as does cash that
// already sufficed when it opened.
void PopupLazyPurchase::Refresh() {
    if (CurrencyType == "Gems")
        Say(Language::Lookup("not-enough-gems-title", "Not Enough Gems"),
            Language::Lookup("not-enough-gems-desc", "Not enough gems. Visit the store to get some more!"),
            Way::Store);
    else if (CurrencyType == "Cash" && CurrencyDifference > 0)
        RefreshCash();
    else
        Hide();
}

void PopupLazyPurchase::RefreshCash() {
    const GrowLocationState& location = *LocationState();
    double seconds = gameSettingsManager()->FindTimeFromCash(GetCurrencyDifference(), location);
    // Without profit, no wait would bring the cash. The flag sticks for this showing: if the limit
    // were 3600 seconds, 3700 would set it, and a later 3500 wouldn't bring the gem offer back.
    isTimeExeeded |= location.ProfitPerSecond() == 0 || seconds > defaultSettings()->LazyPurchaseMaxSeconds();
    std::string title = Language::Lookup("not-enough-title", "Not Enough Cash");
    std::string description =
        Language::Lookup("not-enough-desc", "You don't have enough cash to purchase this.");
    // The store is offered only for the current location. For another one the text stands alone.
    if (isTimeExeeded)
        return Say(title, description, locationId == gameState()->CurrentLocationId ? Way::Store : Way::None);

    GemCost = TimerManager::GemCostToSkip(seconds);
    // The limit itself still allows a video: if it were 5, a price of 5 would offer both ways and
    // a price of 6 only gems.
    Say(title, description, GemCost <= defaultSettings()->MinGemsLazyAd ? Way::GemsOrVideo : Way::Gems);
    // Each of the two button layouts has its own price label, so both are kept up to date. Red
    // marks a price above the player's gems but doesn't disable the button.
    for (Ref<UILabel> label : {GemCostLabel, GemAdCostLabel}) {
        label->SetText(std::to_string(GemCost));
        label->SetColor(GemCost <= gameState()->Gems() ? Color{1, 1, 1, 1} : Color{1, 0, 0, 1});
    }
    // A VIP gets a button in place of the video that leads straight to PurchaseForFree.
    bool isVIP = gameState()->vipState().IsVIP();
    AdViewButtonRoot->SetActive(!isVIP);
    VIPButtonRoot->SetActive(isVIP);
}

// At most one of the three button groups is active, and Way::None hides them all.
void PopupLazyPurchase::Say(const std::string& title, const std::string& description, Way way) {
    Title->SetText(title);
    Description->SetText(description);
    StoreNavigateButton->object().SetActive(way == Way::Store);
    GemPurchaseButton->SetActive(way == Way::Gems);
    BuyOrWatchRoot->SetActive(way == Way::GemsOrVideo);
}

// Neither charges nor hides the popup; both are up to the callback.
void PopupLazyPurchase::PurchaseRequiredCurrency() {
    if (!CallbackIfLazyPurchaseConfirmed) return;
    CallbackIfLazyPurchaseConfirmed();
    soundManager()->Play("Purchase-Store-Item");
}

// The price must be 0 before the callback runs, since Refresh has left the gem price in GemCost.
void PopupLazyPurchase::PurchaseForFree() {
    GemCost = 0;
    PurchaseRequiredCurrency();
}

void PopupLazyPurchase::OnVideoClick() {
    AdViewToggle->Show("Loading");
    // The answer comes after the video, when the popup may be gone, so self is tested before it is
    // used.
    AdManager::Instance()->ShowRewardedVideo("lazy_adview", [self = Ref(this)](bool isRewarded) {
        if (!isRewarded)
            AdManager::ShowVideoError();
        else if (self)
            self->PurchaseForFree();
    });
}

// The chest popup may lie beneath, since its ConfirmBoxPurchase opens the lazy one when gems are
// short, so both are closed. StoreTargetTab is the currency type that ShowLazyPurchase stored.
void LazyPurchaseStoreButton::GoToStoreSection() {
    PopupLazyPurchase::Instance()->Hide();
    if (auto chest = PopupChestInfo::Instance(); chest->IsVisible()) chest->Hide();
    PopupStore::Instance()->ShowSection(StoreTargetTab);
}
