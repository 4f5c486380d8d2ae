/*
 * Runs the store's section of boosts: those for sale, those the player holds, an overlay for one
 * just started, and a badge that counts one kind. Buying goes from the tile to
 * ConsumableBoostManager and ends with the store closed and a message. Starting a held boost calls
 * back into the section instead, which opens the overlay and, when that is closed, lets the icon
 * fly off. WorthOf words a boost's value for the tile, the message and an instant income's
 * overlay, so the three agree.
 */
#include "game/store/store_boosts.h"

#include "engine/ui/scroll_view.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/core/core_extensions.h"
#include "game/core/number_format.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/inventory_query.h"
#include "game/store/popup_store.h"
#include "game/store/selling.h"
#include "game/ui/flying/doober_targets.h"
#include "game/ui/flying/smooth_move_controller.h"
#include "game/ui/overlay_message.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/sound_manager.h"

namespace {

constexpr double secondsPerHour = 3600;

// The time for which it raises the profit, or the cash that it pays.
std::string WorthOf(const ConsumableBoostSetting& boost, double cash) {
    if (boost.BoostType == ConsumableBoostType::InstantIncome) return CoreExtensions::Readable(cash);
    // 1800 seconds are written in minutes and 7200 in hours; exactly 3600 already counts as hours.
    return boost.Duration < secondsPerHour ? OrvantisTimespanExtensions::ToReadableMinutesLong(boost.Duration)
                                           : OrvantisTimespanExtensions::ToReadableHoursLong(boost.Duration);
}

std::string PurchaseMessage(const ConsumableBoostSetting& boost, double cash) {
    if (boost.BoostType == ConsumableBoostType::GrowthMultiplier) return "";
    std::string text =
        boost.BoostType == ConsumableBoostType::InstantIncome
            ? Language::Lookup("income-purchased", "{0} Instant Income purchased!")
            : Language::Lookup("multiplier-purchased", "{0} {1}x Profit Multiplier purchased!");
    // A 2x multiplier that lasts 7200 seconds gets its hours for {0} and its factor for {1}. The
    // default income text has no {1}, so there the second replacement changes nothing.
    return Replaced(Replaced(text, "{0}", WorthOf(boost, cash)), "{1}",
                    NumberFormat::Plain(boost.Multiplier));
}

}  // namespace

void StoreBoostListItem::Layout(Describe<StoreBoostListItem> d) {
    using S = StoreBoostListItem;
    d.Field("CostLabel", &S::CostLabel)
        .Field("DescriptionLabel", &S::DescriptionLabel)
        .Action("ConfirmBoostOfferClicked", &S::ConfirmBoostOfferClicked);
}

void StoreBoostListItem::Init(const ConsumableBoostSetting* boost) {
    // Set before Refresh, which dereferences it.
    Boost = boost;
    Refresh();
}

void StoreBoostListItem::Refresh() {
    ConsumableBoostInfoComponent::Refresh();
    DescriptionLabel->SetText(WorthOf(*Boost, Cash));
    CostLabel->SetText(std::to_string(Boost->GemCost));
}

void StoreBoostListItem::ConfirmBoostOfferClicked() {
    // Built from the same Cash that BuyBoost is given, so the message tells the amount that was
    // bought.
    std::string message = PurchaseMessage(*Boost, Cash);
    // When the purchase is refused the store stays open behind the message.
    if (!ConsumableBoostManager::BuyBoost(*Boost, 0, Cash)) return overlayMessage()->Show(TooFewGems());
    PopupStore::HideIfVisible();
    overlayMessage()->Show(message);
}

std::vector<const ConsumableBoostSetting*> StoreBoostList::GetDataItems() {
    Rows<ConsumableBoostSetting> boosts;
    // Taken by reference, because the list keeps pointers to the rows; a copy would leave them
    // dangling after each turn.
    for (auto& boost : gameSettingsManager()->Settings().ConsumableBoosts)
        if (boost.IsForSale()) boosts.push_back(&boost);
    // Stable, so boosts of equal cost stay in the order of the table: costs of 20, 10, 20 become
    // 10, then the first 20, then the second.
    std::ranges::stable_sort(boosts, {}, &ConsumableBoostSetting::GemCost);
    return boosts;
}

void StoreHeldBoostList::RefreshDisplayItem(BoostRefillListItem& tile,
                                            const ConsumableBoostSetting* const& boost) {
    HeldBoostsList::RefreshDisplayItem(tile, boost);
    // The section is looked up now and kept in the callback, which uses it without a test. The
    // list therefore has to sit below a StoreBoostController.
    tile.OnPurchased = [section = GetAbove<StoreBoostController>()](auto& started, double cash) {
        soundManager()->Play("Purchase-Store-Item");
        section->ShowPurchaseOverlay(started, cash);
    };
}

void StoreBoostController::Layout(Describe<StoreBoostController> d) {
    using S = StoreBoostController;
    d.Field("BoostPurchasedOverlay", &S::BoostPurchasedOverlay)
        .Field("IconFrame", &S::IconFrame)
        .Field("IconImage", &S::IconImage)
        .Field("DescriptionLabel", &S::DescriptionLabel)
        .Action("HidePurchaseOverlay", &S::HidePurchaseOverlay);
}

// Deals and crates add to them while the store is open.
void StoreBoostController::Start() {
    // The lambda swallows the event's argument, which RefreshAboveDeals has no use for.
    GameEvents::OnDailyDealClaimed.Add(this, [this](auto) { RefreshAboveDeals(); });
    GameEvents::OnPopupHidden.Add(this, &StoreBoostController::RefreshHeldBoosts);
}

void StoreBoostController::OnEnable() {
    // An overlay that was open when the section was last turned off would otherwise still be
    // there.
    BoostPurchasedOverlay->SetActive(false);
    RefreshHeldBoosts();
    ScrollSideways(0);
}

void StoreBoostController::RefreshHeldBoosts() {
    // The events reach a hidden section, too. Nothing is lost by leaving here, since OnEnable
    // refreshes when it is shown again.
    if (!object().ActiveInTree()) return;
    // The list is turned off below when it is empty, so it has to be found while inactive, or it
    // could never come back.
    auto held = GetBelow<StoreHeldBoostList>(true);
    held->Refresh();
    held->object().SetActive(held->ActiveDisplayItemCount() > 0);
}

// A new row of them must not push the deal away from under the finger.
void StoreBoostController::RefreshAboveDeals() {
    Ref<ScrollView> page = PopupStore::Instance()->Page();
    if (!page) return;
    // Read before the refresh, since a row that appears or goes changes the height of the page.
    float place = page->NormalizedY();
    RefreshHeldBoosts();
    page->SetNormalizedY(place);
}

void StoreBoostController::ShowPurchaseOverlay(const ConsumableBoostSetting& boost, double cash) {
    // Kept for HidePurchaseOverlay, which takes the flying icon from it and so relies on this
    // method having run before.
    boostShown = &boost;
    IconFrame->SetColor(boost.FrameColor());
    IconImage->SetSprite(boost.IconSprite());
    bool isCash = boost.BoostType == ConsumableBoostType::InstantIncome;
    DescriptionLabel->SetText(isCash ? "+" + WorthOf(boost, cash) : boost.Description());
    BoostPurchasedOverlay->SetActive(true);
    PopIn(IconFrame->object());
}

void StoreBoostController::HidePurchaseOverlay() {
    BoostPurchasedOverlay->SetActive(false);
    RefreshHeldBoosts();
    // With no target to fly to, the overlay just closes.
    if (auto mark = popupController()->GetBelow<BoostDooberTarget>())
        SmoothMoveController::Instance()->DropElement("Boost-Radial", "Glass-Ping", {}, &mark->object(),
                                                      boostShown->IconSprite(), 5);
}

void StoreBoostsButtonBadge::Layout(Describe<StoreBoostsButtonBadge> d) {
    using S = StoreBoostsButtonBadge;
    d.Field("BadgeRoot", &S::BadgeRoot)
        .Field("BadgeCountLabel", &S::BadgeCountLabel)
        .Field("BoostTypeFilter", &S::BoostTypeFilter);
}

void StoreBoostsButtonBadge::Refresh() {
    // Update calls this as well, so the count follows the inventory without listening to events.
    // The label is written even at 0, when its root is hidden.
    int held = InventoryQuery::CountBoostsByType(BoostTypeFilter);
    BadgeRoot->SetActive(held > 0);
    BadgeCountLabel->SetText(std::to_string(held));
}
