#include "game/data/state/income_tracker.h"

#include "game/data/config/game_settings_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/location_scene.h"

namespace {

// A sale brings at most so many times what the best station makes; more at a time is some other income.
constexpr double LargestSale = 10;
constexpr double SecondsBetweenSnapshots = 10;

Tracker SavedTracker(const GrowLocationState& location) {
    return location.IncomeTrackerData ? Tracker(*location.IncomeTrackerData) : Tracker();
}

LocationTrackerData& TrackerOf(GrowLocationState& location) {
    auto& data = location.MeasuredIncome;
    return data ? *data : data.emplace(LocationTrackerData{SavedTracker(location)});
}

double MaxCashDelta(const GrowLocationState& location) {
    double best = 0;
    for (auto& [product, station] : location.ProductStations) best = std::max(best, station->Production());
    return LargestSale * best;
}

}  // namespace

double IncomeTracker::LocationProfitPerSecond(const GrowLocationState& location) {
    const auto& data = location.MeasuredIncome;
    if (!data) return SavedTracker(location).MovingAverage();
    double average = data->Tracker.MovingAverage();
    return data->MaxCashDelta ? std::min(average, *data->MaxCashDelta) : average;
}

double IncomeTracker::ProfitPerSecond() {
    return LocationProfitPerSecond(*gameState()->CurrentLocationState());
}

float IncomeTracker::PredictTimeToEarnIncome(double amount) {
    double rate = ProfitPerSecond();
    return rate > 0 ? float(amount / rate) : std::numeric_limits<float>::infinity();
}

void IncomeTracker::OnCashAdded(const std::string&, double cashDelta) {
    GrowLocationState& location = *gameState()->CurrentLocationState();
    auto& data = TrackerOf(location);
    double now = world().Frame().Now;
    if (!data.MaxCashDelta) data.MaxCashDelta = MaxCashDelta(location);
    bool isSale = cashDelta > 0 && cashDelta <= *data.MaxCashDelta && !GameStateManager::IsPayingTimeAway();
    if (isSale) data.Tracker.LogDelta(cashDelta, now - data.LastCashUpdateTime);
    data.LastCashUpdateTime = now;

    if (now - data.TimeLastTrackerDataSave > SecondsBetweenSnapshots) {
        location.IncomeTrackerData = std::make_shared<TrackerData>(data.Tracker.Save());
        data.TimeLastTrackerDataSave = now;
    }
}

void IncomeTracker::OnStationUpgraded() { ForgetCap(); }

void IncomeTracker::ForgetCap() {
    auto location = gameState() ? gameState()->FindLocationState(gameState()->CurrentLocationId) : nullptr;
    if (location && location->MeasuredIncome) location->MeasuredIncome->MaxCashDelta.reset();
}

// Cash that came before the shop's numbers did has left a cap of 0.
Routine IncomeTracker::CapOnceTheShopStands() {
    co_await Until([] {
        auto scene = LocationScene::Instance();
        return scene && !scene->AllStations().empty() &&
               gameSettingsManager()->CurrentLocationBalanceSetting();
    });
    GrowLocationState& location = *gameState()->CurrentLocationState();
    TrackerOf(location).MaxCashDelta = MaxCashDelta(location);
}

void IncomeTracker::Start() {
    GameEvents::OnCashAdded.Add(this, &IncomeTracker::OnCashAdded);
    GameEvents::OnStationUpgraded.Add(this, &IncomeTracker::OnStationUpgraded);
    GameEvents::OnGameConfigReloaded.Add(this, &IncomeTracker::ForgetCap);
    StartRoutine(CapOnceTheShopStands());
}

void IncomeTracker::OnDestroy() {
    GameEvents::OnCashAdded.Remove(this, &IncomeTracker::OnCashAdded);
    GameEvents::OnStationUpgraded.Remove(this, &IncomeTracker::OnStationUpgraded);
    GameEvents::OnGameConfigReloaded.Remove(this, &IncomeTracker::ForgetCap);
}
