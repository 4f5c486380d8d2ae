/*
 * Keeps the popular product as two values, a product id in the current location's state and a
 * named timer, and derives the rest from them. Now reads the timer first and the id second. Choose
 * sets both, Clear only the id.
 */
#include "game/location/preferred_product.h"

#include "game/app/analytics_manager.h"
#include "game/core/timer_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"

namespace {

constexpr std::string_view timer = "preferred_product_timer";

// A reference, so that Choose and Clear write into the location's state itself. 0 stands for no
// choice.
int& Selection() { return GameAccess::gameState()->CurrentLocationState()->PreferredProductSelection; }

}  // namespace

PreferredProduct::State PreferredProduct::Now() {
    // Once the time is up an id that is still stored no longer counts. With time left, an id that
    // fits no station of this location gives Cooldown, the same as 0.
    if (ProductTimeLeft() <= 0) return State::Select;
    return ProductSetting() ? State::Stop : State::Cooldown;
}

double PreferredProduct::ProductTimeLeft() { return TimerManager::GetTimeLeft(timer); }

Ptr<const ProductStationSetting> PreferredProduct::ProductSetting() {
    int productId = Selection();
    if (productId == 0) return nullptr;
    for (auto station : gameSettingsManager()->CurrentLocationSettings()->BalanceSettings()->ProductStations)
        if (station->ProductId == productId) return station;
    return nullptr;
}

std::string PreferredProduct::IconName() {
    return Now() == State::Stop ? ProductSetting()->IconName() : "Icon-Popular-Product";
}

void PreferredProduct::Choose(int productId) {
    Selection() = productId;
    // Each choice starts the full duration anew, whatever was left.
    TimerManager::SetTimeLeft(timer, gameSettingsManager()->Defaults().PreferredProductDuration);
    AnalyticsManager::NewStatCall("station_prefer").Add("station_id", productId).Send();
}

void PreferredProduct::Clear() { Selection() = 0; }
