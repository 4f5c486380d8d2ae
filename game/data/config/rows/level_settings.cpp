/*
 * Answers what a location starts with by finding its balance on each call, so nothing is cached in
 * the row. Event locations get their balance through their event and others through the balance
 * key; the getters then share one fallback for a missing balance. The rest compares cities and
 * picks cash icons by location.
 */
#include "game/data/config/rows/level_settings.h"

#include "game/data/config/currency_skin.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/level_balance_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"

namespace {

// What the location starts with; all 0 and empty while its balance isn't there.
const BalanceLevelSettings& Start(const LevelSettings& location) {
    // Static because the function returns a reference, which must stay valid after the call.
    static const BalanceLevelSettings none;
    auto balance = location.BalanceSettings();
    return balance && balance->LevelBalance ? *balance->LevelBalance : none;
}

}  // namespace

// The id alone decides the route. For an event, null comes back if either the event or its balance
// isn't found, and callers must check for that.
Ptr<const LevelBalanceSettings> LevelSettings::BalanceSettings() const {
    if (!EventManager::IsEventId(LocationId)) return LevelBalanceManager::GetLevelBalance(BalanceKey());
    auto event = gameSettingsManager()->FindEvent(LocationId);
    auto balance = event ? event->BalanceSettings() : nullptr;
    return balance ? &balance->GetLevelBalanceSettings() : nullptr;
}

float LevelSettings::CustomerRate() const { return Start(*this).CustomerRate; }
int LevelSettings::StartingMoney() const { return Start(*this).StartingMoney; }
int LevelSettings::BaseOrderSize() const { return Start(*this).BaseOrderSize; }
float LevelSettings::BaseOrderSizeUpChance() const { return Start(*this).BaseOrderSizeUpChance; }
int LevelSettings::NumUnlockedTables() const { return Start(*this).NumUnlockedTables; }
int LevelSettings::NumCustomers() const { return Start(*this).NumCustomers; }
int LevelSettings::NumWorkers() const { return Start(*this).NumWorkers; }
int LevelSettings::NumWaitors() const { return Start(*this).NumWaitors; }
int LevelSettings::NumChefs() const { return Start(*this).NumChefs; }
int LevelSettings::NumGardeners() const { return Start(*this).NumGardeners; }
int LevelSettings::NumCashiers() const { return Start(*this).NumCashiers; }
std::string LevelSettings::MainWorkerRole() const { return Start(*this).MainWorkerRole; }
int LevelSettings::MaxUpgrades() const { return Start(*this).MaxUpgrades; }

bool LevelSettings::IsNewCity() const {
    const std::string& previousId = gameState()->PreviousLocationId;
    // With no previous location there is nothing to compare, so the first arrival counts as a new
    // city.
    if (previousId.empty()) return true;
    // Moves into or out of an event don't count as a change of city. The first test asks about the
    // current location, not about this row.
    if (EventManager::IsCurrentLocationEvent() || EventManager::IsEventId(previousId)) return false;
    auto previous = gameSettingsManager()->FindLevelSettings(previousId);
    // Cities are told apart by icon, not by CityName, so two cities sharing an icon count as one.
    // A previous location that is no longer found counts as another city.
    return !previous || previous->CityIcon != CityIcon;
}

Ptr<const Sprite> LevelSettings::CashIconSprite() const {
    return CurrencySkin::CashSpriteAt(LocationId, CashIconName());
}

Ptr<const Sprite> LevelSettings::CashStackIconSprite() const {
    return CurrencySkin::CashSpriteAt(LocationId, CashStackIconName());
}
