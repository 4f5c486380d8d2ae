/*
 * Ties a station's balance row and saved state to what stands in the scene. Initialize sets the
 * row, and the refresh methods then derive the sprite, the tables and the badge from row and
 * state. Taps open the unlock or the upgrade tooltip, and a purchase changes the state first and
 * then refreshes everything that shows it. The station also sends workers to a free table or a
 * place to wait. It keeps the duration and production the player last saw, so that the upgrade
 * tooltip can point out a change.
 */
#include "game/location/stations/station_controller.h"

#include "engine/draw/sprite_renderer.h"
#include "engine/sound/sounds.h"
#include "game/app/analytics_manager.h"
#include "game/app/popup_rate_us.h"
#include "game/core/coroutine_manager.h"
#include "game/core/game_events.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/milestone_setting.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/options_state.h"
#include "game/data/state/product_station_state.h"
#include "game/location/effects/appear.h"
#include "game/location/game_scene.h"
#include "game/location/levels_at_once.h"
#include "game/location/stations/station_table.h"
#include "game/location/stations/station_unlock_tooltip.h"
#include "game/location/stations/station_upgrade_tooltip.h"
#include "game/location/stations/tooltip_anchor.h"
#include "game/location/stations/tooltips.h"
#include "game/people/character_wait_line.h"
#include "game/people/worker_base.h"
#include "game/ui/overlay_message.h"
#include "game/ui/transform_toggle.h"

void StationController::Layout(Describe<StationController> d) {
    d.Field("BadgeRoot", &StationController::BadgeRoot)
        .Field("StateToggle", &StationController::StateToggle)
        .Field("StationItemRenderer", &StationController::StationItemRenderer)
        .Field("WorkerWaitLine", &StationController::WorkerWaitLine)
        .Field("UnlockTooltipAnchor", &StationController::UnlockTooltipAnchor)
        .Field("UpgradeTooltipAnchor", &StationController::UpgradeTooltipAnchor)
        .Field("Outline", &StationController::Outline)
        .Field("TapSpot", &StationController::TapSpot)
        .Field("IgnoreTouches", &StationController::IgnoreTouches);
}

void StationController::Wake() {
    GameEvents::OnBeforeLocationChange.Add(this, &StationController::GameEvents_OnBeforeLocationChange);
    // The badge compares cash with the next price, so it has to follow changes to either of them.
    GameEvents::OnCashChanged.Add(this, &StationController::RefreshBadge);
    GameEvents::OnStationUpgraded.Add(this, &StationController::RefreshBadge);
    GameEvents::OnGameConfigReloaded.Add(this, &StationController::GameEvents_OnGameConfigReloaded);
}

void StationController::Initialize(const ProductStationSetting& row) {
    setting = lastSetting = &row;
    // Takes the present values as already seen, so the first tap does not report them as a change.
    // It needs the row set above.
    SetState();
    RefreshAll();
}

Ptr<ProductStationState> StationController::productStationState() const {
    // Looked up on each call and created if the location has none yet, so with a row set there is
    // a state to work with.
    return setting ? &LocationState()->FindOrCreateProductStationState(*setting) : nullptr;
}

int StationController::CurrentLevel() const {
    auto state = productStationState();
    return state ? state->Level : 0;
}

int StationController::NumUnlockedTables() const {
    return int(std::ranges::count_if(tables, [](auto& table) { return table->IsTableUnlocked(); }));
}

Ref<StationTable> StationController::FirstTable() const { return tables.empty() ? nullptr : tables.front(); }

int StationController::NumberOfUpgradeLevels() const {
    auto state = productStationState();
    auto milestone = state ? state->NextLevelMilestone() : nullptr;
    // Without a further milestone the answer is 0, not a single level.
    return milestone ? LevelsAtOnce(*state, milestone->Level) : 0;
}

std::optional<double> StationController::NextPrice() const {
    // No price means that nothing can be bought here, and ShowsBadge then hides the badge. A
    // locked station costs its unlock price, and one at its highest level has no price either.
    if (IgnoreTouches || !setting) return {};
    if (!IsUnlocked()) return setting->UnlockCost;
    auto state = productStationState();
    if (state->MaxLevelReached()) return {};
    return state->GetUpgradePriceForNextLevels(NumberOfUpgradeLevels());
}

bool StationController::IsMadeBy(const WorkerBase& worker) const {
    return setting && setting->ProducedByRole == worker.WorkerRole();
}

// Gives the first table with room for this worker, or null when the station makes another product
// or has no place left. Nothing is reserved: the place is taken only by AssignToTable.
Ref<StationTable> StationController::GetAvailableTable(int productId, const WorkerBase& worker) const {
    if (!setting || setting->ProductId != productId) return nullptr;
    for (auto& table : tables)
        if (table->HasStandPointAvailable(worker)) return table;
    return nullptr;
}

Vec3 StationController::GetWorkerWaitPosition(const WorkerBase& worker) const {
    if (WorkerWaitLine) return WorkerWaitLine->GetPositionInLine(worker.WorkerId);
    // Without a waiting line, workers wait at the first table, so such a station needs at least
    // one.
    return FirstTable()->StandingPoint()->Position();
}

void StationController::ReleaseWorkerLinePosition(const WorkerBase& worker) {
    if (WorkerWaitLine) WorkerWaitLine->ReleasePosition(worker.WorkerId);
}

void StationController::Tapped(const Touch&) {
    if (IgnoreTouches || !setting) return;
    Squeeze(StationItemRenderer->object());
    if (IsTooltipOfThisHand()) return;
    if (IsUnlocked())
        ShowUpgradeBubble();
    else
        ShowUnlockTooltip();
}

void StationController::ShowUnlockTooltip() {
    StationUnlockTooltip::Instance()->ShowFor(Ref<StationController>(this));
}

void StationController::HideUnlockTooltip() { StationUnlockTooltip::Instance()->Hide(); }
void StationController::HideUpgradeBubble() { StationUpgradeTooltip::Instance()->Hide(); }

void StationController::ShowUpgradeBubble() {
    // Read before SetState, which overwrites the very values it is compared with.
    std::string changed = ChangedProperty();
    if (!changed.empty()) SetState();
    StationUpgradeTooltip::Instance()->ShowFor(this, changed);
}

std::string StationController::ChangedProperty() const {
    auto state = productStationState();
    // Duration goes first: when both have changed, only it is reported, and SetState then marks
    // both as seen.
    if (duration != state->Duration()) return "Duration";
    return production != state->Production() ? "Production" : "";
}

void StationController::SetState() {
    auto state = productStationState();
    duration = state->Duration();
    production = state->Production();
}

void StationController::BuyStationClicked() {
    // Pays and checks in one step. On failure the method ends here, before anything has been
    // unlocked or counted.
    if (!LocationState()->DeductCash(setting->UnlockCost))
        return overlayMessage()->Show(Language::Lookup("cannot-afford", "Cannot afford"));
    // Cleared first, so that the tutorial's hold does not keep the tooltip open after the
    // purchase.
    StationUnlockTooltip::Instance()->TutorialIgnoreHide = false;
    HideUnlockTooltip();
    // Set before the refreshes and the event below, since what they show is worked out from this
    // state.
    productStationState()->Level = 1;
    // Purchases at an event location count only towards the global total.
    if (!LocationState()->IsEventLocation()) ++gameState()->TotalTablesPurchased;
    ++gameState()->GlobalTablesPurchased;
    Refresh(true);
    RefreshTables(false, true);
    RefreshBadge();
    GameEvents::Trigger_OnStationUpgraded();
    sounds().Play("Plant-Planted");
    analyticsManager()->Send("station_unlock", {{"station_id", setting->StationId}});
    AskForReview();
}

// Who has come this far knows the game well enough.
void StationController::AskForReview() {
    if (gameState()->CurrentLocationId != "2") return;
    // Captures nothing of the station, which may be gone when this runs. The popup and the
    // player's earlier answer are looked up only then, for the same reason.
    auto ask = [] {
        auto popup = PopupRateUs::Instance();
        if (popup && !GameAccess::gameState()->HasClickedReviewPopup) popup->Show();
    };
    CoroutineManager::DoLater(ask, 1);
}

void StationController::RefreshAll() {
    Refresh(false);
    RefreshTables(false, false);
    RefreshBadge();
}

void StationController::Refresh(bool fromBuy) {
    StateToggle->Show(IsUnlocked() ? "Active" : "Locked");
    if (!IsUnlocked()) return;
    StationItemRenderer->SetSprite(setting->GetIconSprite());
    if (fromBuy) Appear(StateToggle->object());
}

void StationController::RefreshTables(bool fromUpgrade, bool fromBuy) {
    // Collected from the scene on each refresh, so the list follows the tables that are really
    // there. Their order decides which are unlocked first.
    auto found = AllBelow<StationTable>();
    tables.assign(found.begin(), found.end());
    // With 2 of 3 tables unlocked, numbers 0 and 1 open and number 2 stays locked; a locked
    // station opens none.
    int unlocked = IsUnlocked() ? productStationState()->TablesUnlocked : 0;
    for (int i = 0; i < int(tables.size()); ++i)
        tables[size_t(i)]->InitAsProductTable(*this, i < unlocked, fromUpgrade, fromBuy && unlocked > 0);
    // Once after the whole loop, when each table has its new state, instead of once for each
    // table.
    gameScene()->UpdateNavMesh();
}

void StationController::RefreshBadge() { BadgeRoot->SetActive(ShowsBadge()); }

bool StationController::ShowsBadge() const {
    auto price = NextPrice();
    return price && LocationState()->Cash() >= *price;
}

void StationController::GameEvents_OnGameConfigReloaded() {
    if (!lastSetting) return;
    auto balance = gameSettingsManager()->CurrentLocationBalanceSetting();
    // Looks for the same product first, then for the same station id, which still finds a station
    // whose product has changed in the new configuration.
    setting = balance ? balance->FindProductStation(lastSetting->ProductId) : nullptr;
    if (balance && !setting) setting = balance->FindStationById(lastSetting->StationId);
    // When the row is not found, lastSetting keeps the old one, so a later reload can find the
    // station again. Until then setting is null, and taps, prices and work requests are turned
    // away.
    if (setting)
        lastSetting = setting;
    else
        HideTooltips();
    // SetState is not called here, so a duration or production altered by the reload is pointed
    // out at the next tap.
    RefreshAll();
}
