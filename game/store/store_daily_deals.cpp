/*
 * Fills the store's list of daily deals, sells a renewal of them for gems and keeps the badge up
 * to date. The list asks DailyDealManager for its slots each time it collects its items, and the
 * controller has it do so whenever a popup changes state or a renewal is paid.
 */
#include "game/store/store_daily_deals.h"

#include "game/app/analytics_manager.h"
#include "game/core/game_events.h"
#include "game/data/state/daily_deal_slot_state.h"
#include "game/events/event_manager.h"
#include "game/store/daily_deal_manager.h"
#include "game/store/selling.h"
#include "game/ui/countdown_label.h"
#include "game/ui/ui_label.h"

namespace {

constexpr int refreshCost = 20;  // gems

}  // namespace

std::vector<Ptr<DailyDealSlotState>> StoreDailyDealList::GetDataItems() {
    // Has to come before the list is read, so that slots still without a deal get one before they
    // are shown.
    DailyDealManager::AssignUnassignedSlots();
    return DailyDealManager::GetSlotStateList();
}

void StoreDailyDealsController::Layout(Describe<StoreDailyDealsController> d) {
    using S = StoreDailyDealsController;
    d.Field("TimerLabel", &S::TimerLabel)
        .Field("RefreshCostLabel", &S::RefreshCostLabel)
        .Action("RefreshOffers", &S::RefreshOffers);
}

void StoreDailyDealsController::OnEnable() {
    TimerLabel->Timer = DailyDealManager::TimerName();
    RefreshCostLabel->SetText(std::to_string(refreshCost));
}

void StoreDailyDealsController::Start() {
    GameEvents::OnPopupStateChanged.Add(this, &StoreDailyDealsController::RefreshDealList);
}

void StoreDailyDealsController::RefreshDealList() {
    if (auto list = GetBelow<StoreDailyDealList>()) list->Refresh();
}

void StoreDailyDealsController::RefreshOffers() {
    // Charging comes first: if it fails, the deals stay as they are and no spend is reported.
    if (!ChargeGems(refreshCost)) return;
    DailyDealManager::RenewDailyDeals();
    RefreshDealList();
    AnalyticsManager::NewStatCall("daily_deal_refresh")
        .Add("source", EventManager::IsCurrentLocationCardEvent() ? "event" : "main")
        .AddGemSpend(refreshCost)
        .Send();
}

void StoreDailyDealButtonBadge::Refresh() { BadgeRoot->SetActive(DailyDealManager::HasFreeDailyDeal()); }
