/*
 * Keeps one shop's cash, head counts and built records within their limits. Income enters through
 * AddCash, which counts it as earned and then either pays it in at once or leaves it uncollected
 * until CollectUncollectedCash. Both ways end in PayIn, which changes the cash before it tells the
 * listeners. Which way is taken depends on the current location in the game state. Stations,
 * upgrades and plots are found by id or key, and the FindOrCreate methods add a record where none
 * fits.
 */
#include "game/data/state/grow_location_state.h"

#include "game/core/dev.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/head_count.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/state/balances.h"
#include "game/data/state/game_state.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/data/state/income_tracker.h"
#include "game/events/event_manager.h"

namespace {

// A configured rate of 0.5 comes out as 2.
constexpr float CustomersPerRate = 4;

// Nobody adds or takes a negative amount on purpose: it counts as nothing and is reported.
double Checked(double amount, std::string_view purpose, const std::string& locationId) {
    // NaN fails this comparison too, so it would also end as 0.
    if (amount >= 0) return amount;
    Dev::LogNonFatalException("A negative amount of: " + NumberText(amount) + " was attempted to be " +
                              std::string(purpose) + ": " + locationId);
    return 0;
}

}  // namespace

bool GrowLocationState::LoadDefaults() {
    auto settings = LocationSetting();
    // Comes before the first write, so a false return leaves the record as it was.
    if (!settings || !settings->BalanceSettings()) return false;

    GemProfitMultiplier = 1;
    TrimSpeedMultipliers = {};
    ExpansionsAdded = 0;
    PrestigeCount = 0;
    LifeTimeEarning = 0;

    CatchUpWithNewcomers();

    // Written straight to the field, so no event goes out and LifeTimeEarning stays 0. Negative
    // parts count as 0: 50 from the improvements and 100 from the settings make 150.
    cash = std::max(0.f, gameState()->improvementModifiersState().StartingCashValue);
    cash += std::max(0, settings->StartingMoney());
    return true;
}

// Only raises towards the configured start: with a start of 3, a count of 2 becomes 3 and a count
// of 5 stays. Calling it again therefore changes nothing more.
void GrowLocationState::CatchUpWithNewcomers() {
    if (auto settings = LocationSetting()) {
        auto atLeast = [](int& count, int start) { count = std::max(count, start); };
        atLeast(NumCustomerTablesUnlocked, settings->NumUnlockedTables());
        atLeast(NumCustomers, settings->NumCustomers());
        atLeast(NumWorkers, settings->NumWorkers());
        atLeast(NumGardeners, settings->NumGardeners());
        atLeast(NumChefs, settings->NumChefs());
        atLeast(NumWaiters, settings->NumWaitors());
        atLeast(NumCashiers, settings->NumCashiers());
    }
    // Comes after the raising, so that a configured start above the limit is cut as well. It also
    // runs when the location has no settings.
    LimitHeadCounts();
}

void GrowLocationState::LimitHeadCounts() {
    for (int* staff : {&NumWorkers, &NumCashiers, &NumWaiters, &NumChefs, &NumGardeners})
        *staff = HeadCount::Staff(*staff);
    for (int* guests : {&NumCustomers, &NumCustomerTablesUnlocked}) *guests = HeadCount::Guests(*guests);
}

// Keeps the old cash when given infinity or NaN, and sends no event.
void GrowLocationState::_SetCash(double amount) {
    if (std::isfinite(amount)) cash = amount;
}

void GrowLocationState::AddCash(double amount) {
    if (!std::isfinite(amount)) return;
    amount = Checked(amount, "added to CountryId", LocationId);
    // Counted here, before the ways part, so CollectUncollectedCash must not count the same money
    // again.
    Grow(LifeTimeEarning, amount);
    if (LocationId != gameState()->CurrentLocationId)
        Grow(UncollectedCash, amount);
    else
        PayIn(amount);
}

double GrowLocationState::CollectUncollectedCash() {
    // Exactly 1 stays uncollected, while 1.5 is paid in whole. Written as a negation so that NaN
    // is turned away too.
    if (!(UncollectedCash > 1)) return 0;
    // Emptied before PayIn sends its events, so a listener that collects again finds nothing to
    // pay twice.
    double amount = std::exchange(UncollectedCash, 0);
    PayIn(amount);
    return amount;
}

void GrowLocationState::PayIn(double amount) {
    Grow(cash, amount);
    GameEvents::Trigger_CashChanged();
    GameEvents::Trigger_CashAdded(LocationId, amount);
}

bool GrowLocationState::DeductCash(double amount) {
    if (!std::isfinite(amount)) return false;
    double price = std::floor(Checked(amount, "deducted from LocationId", LocationId));
    // The price is rounded down and the cash up, so a fraction short doesn't block a purchase.
    // With 99.2 in cash and a price of 100.9, 100 is compared with 100 and the purchase goes
    // through. The next line then stops the cash at 0 instead of -0.8.
    if (!(price <= std::ceil(cash))) return false;
    cash = std::max(cash - price, 0.0);
    GameEvents::Trigger_CashChanged();
    return true;
}

Ptr<const LevelSettings> GrowLocationState::LocationSetting() const {
    return gameSettingsManager()->FindLevelSettings(LocationId);
}

double GrowLocationState::ProfitPerSecond() const { return IncomeTracker::LocationProfitPerSecond(*this); }

bool GrowLocationState::IsEventLocation() const { return EventManager::IsEventId(LocationId); }

float GrowLocationState::CustomerRate() {
    auto settings = gameSettingsManager()->CurrentLocationSettings();
    return settings ? settings->CustomerRate() * CustomersPerRate : 0;
}

// Compares the product in the station's present setting, not the key in the map, since a record
// can serve another product than the one it is filed under.
Ptr<ProductStationState> GrowLocationState::FindProductStationStateByProductId(int productId) {
    for (auto& [product, station] : ProductStations) {
        auto setting = station->productStationSetting();
        if (setting && setting->ProductId == productId) return station;
    }
    return nullptr;
}

Ptr<ProductStationState> GrowLocationState::FindProductStationStateByStationId(int stationId) {
    for (auto& [product, station] : ProductStations)
        if (station->StationId == stationId) return station;
    return nullptr;
}

// Settles which record holds a station when the configuration has moved it. Say product 7 wants
// station 3 and the record of product 5 has it. If 7 has no record and 5 is off the menu, the
// record of 5 is returned, still under key 5. Otherwise that record's station becomes 0, and 7
// gets station 3 on its own record, made now if need be.
ProductStationState& GrowLocationState::FindOrCreateProductStationState(
    const ProductStationSetting& setting) {
    auto* own = ProductStations.Find(setting.ProductId);
    if (own && (*own)->StationId == setting.StationId) return **own;
    for (auto& [product, other] : ProductStations) {
        if (other->StationId != setting.StationId) continue;
        if (!own && !IsOnTheMenu(product)) return *other;  // the same station makes something else now
        other->StationId = 0;                              // until its own product is asked for
    }
    auto& station = ProductStations.Create()[setting.ProductId];
    if (!station) station = std::make_shared<ProductStationState>();
    station->StationId = setting.StationId;
    return *station;
}

// Without settings or a balance no product is on the menu.
bool GrowLocationState::IsOnTheMenu(int productId) const {
    auto settings = LocationSetting();
    auto balance = settings ? settings->BalanceSettings() : nullptr;
    return balance && balance->FindProductStation(productId);
}

Ptr<UpgradeState> GrowLocationState::FindUpgradeState(std::string_view key) {
    auto* upgrade = UpgradeStates.Find(key);
    return upgrade ? upgrade->get() : nullptr;
}

// An empty key gives nullptr and adds nothing, so the result needs a check although the name
// promises a record.
Ptr<UpgradeState> GrowLocationState::FindOrCreateUpgradeState(std::string_view key) {
    if (key.empty()) return nullptr;
    if (auto upgrade = FindUpgradeState(key)) return upgrade;
    return UpgradeStates.Create()[key] = std::make_shared<UpgradeState>(key);
}

Ptr<WeedPlotState> GrowLocationState::FindWeeedPlot(int plotId) {
    for (auto& plot : WeedPlots)
        if (plot->PlotId == plotId) return plot;
    return nullptr;
}

WeedPlotState& GrowLocationState::FindOrCreateWeedPlot(int plotId) {
    if (auto plot = FindWeeedPlot(plotId)) return *plot;
    // The plot lives behind a shared pointer, so the reference stays good when the list grows.
    return *WeedPlots.Create().emplace_back(std::make_shared<WeedPlotState>(plotId));
}
