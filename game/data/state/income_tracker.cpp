/*
 * Turns sales at the current location into a moving average of cash a second, capped by what its
 * best station could bring. OnArrival sets the cap and stops the clock, then each OnSale logs the
 * price with the time since the sale before. The measurement lives in the location's
 * MeasuredIncome, and its samples are copied to the saved record. Readers take the measurement if
 * there is one, else the saved samples.
 */
#include "game/data/state/income_tracker.h"

#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/people/sale.h"

namespace {

// No shop sells more of its best product than that for long.
constexpr double MostUnitsPerSecond = 10;

Tracker SavedTracker(const GrowLocationState& location) {
    return location.IncomeTrackerData ? Tracker(*location.IncomeTrackerData) : Tracker();
}

LocationTrackerData& TrackerOf(GrowLocationState& location) {
    auto& data = location.MeasuredIncome;
    // The first use in a run carries on from the saved samples.
    return data ? *data : data.emplace(LocationTrackerData{SavedTracker(location)});
}

double BestProduction(const GrowLocationState& location) {
    double best = 0;
    for (auto& [product, station] : location.ProductStations) best = std::max(best, station->Production());
    return best;
}

// The limit grows with whatever makes a sale bring more.
void UpdateMaxCashDelta(GrowLocationState& location) {
    auto& data = TrackerOf(location);
    // The stations are searched only when this is empty, while the price is worked out at every
    // call. ForgetCap empties it when a station may have changed.
    if (!data.BestProduction) data.BestProduction = BestProduction(location);
    // If the best production sells for 5, the cap is 50 a second.
    data.MaxCashDelta = MostUnitsPerSecond * Sale::PriceOf(*data.BestProduction, false);
}

}  // namespace

double IncomeTracker::LocationProfitPerSecond(const GrowLocationState& location) {
    const auto& data = location.MeasuredIncome;
    // Nothing was measured in this run, so there is no cap to apply either.
    if (!data) return SavedTracker(location).MovingAverage();
    double average = data->Tracker.MovingAverage();
    return data->MaxCashDelta ? std::min(average, *data->MaxCashDelta) : average;
}

double IncomeTracker::ProfitPerSecond() {
    return LocationProfitPerSecond(*gameState()->CurrentLocationState());
}

float IncomeTracker::PredictTimeToEarnIncome(double amount) {
    double rate = ProfitPerSecond();
    // Earning 20 a second, 300 takes 15 seconds. The check keeps a rate of 0 out of the division.
    return rate > 0 ? float(amount / rate) : std::numeric_limits<float>::infinity();
}

void IncomeTracker::OnArrival() {
    GrowLocationState& location = *gameState()->CurrentLocationState();
    UpdateMaxCashDelta(location);
    // Otherwise the time away would count as a gap between two sales and pull the average down.
    TrackerOf(location).LastCashUpdateTime.reset();
}

void IncomeTracker::OnSale(double price) {
    if (!std::isfinite(price)) return;
    GrowLocationState& location = *gameState()->CurrentLocationState();
    UpdateMaxCashDelta(location);
    auto& data = TrackerOf(location);
    double now = world().Frame().Now;
    // Stores this sale's time and yields the one before. The first sale after an arrival only
    // starts the clock: with sales at 10 and 12 seconds, just the second price is logged, over 2
    // seconds.
    auto last = std::exchange(data.LastCashUpdateTime, now);
    if (!last) return;
    data.Tracker.LogDelta(price, now - *last);
    location.IncomeTrackerData = std::make_shared<TrackerData>(data.Tracker.Save());
}

void IncomeTracker::OnStationUpgraded() { ForgetCap(); }

void IncomeTracker::ForgetCap() {
    // Events can call this when there is no game state or location, hence the checks.
    auto location = gameState() ? gameState()->FindLocationState(gameState()->CurrentLocationId) : nullptr;
    if (!location || !location->MeasuredIncome) return;
    location->MeasuredIncome->BestProduction.reset();
    location->MeasuredIncome->MaxCashDelta.reset();
}

void IncomeTracker::Start() {
    // Each handler added here needs its Remove in OnDestroy, or the event would keep pointing at a
    // destroyed manager.
    GameEvents::OnStationUpgraded.Add(this, &IncomeTracker::OnStationUpgraded);
    GameEvents::OnGameConfigReloaded.Add(this, &IncomeTracker::ForgetCap);
}

void IncomeTracker::OnDestroy() {
    GameEvents::OnStationUpgraded.Remove(this, &IncomeTracker::OnStationUpgraded);
    GameEvents::OnGameConfigReloaded.Remove(this, &IncomeTracker::ForgetCap);
}
