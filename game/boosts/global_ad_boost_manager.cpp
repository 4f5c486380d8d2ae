#include "game/boosts/global_ad_boost_manager.h"

#include "game/core/timer_manager.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/events/event_manager.h"

std::string GlobalAdBoostManager::LocationBoostTimerId(std::string_view locationId) {
    return EventManager::IsEventId(locationId) ? "event.2xAd" : "main.2xAd";
}

double GlobalAdBoostManager::LocationBoostTimeRemaining(std::string_view locationId) {
    return TimerManager::GetTimeLeft(LocationBoostTimerId(locationId));
}

float GlobalAdBoostManager::AdViewMultiplier() {
    return 2 * std::max(1.f, gameState()->improvementModifiersState().AdBoostValue);
}

float GlobalAdBoostManager::ActiveProfitMultiplier(std::string_view locationId) {
    if (LocationBoostTimeRemaining(locationId) <= 1) return 1;
    auto event = gameState()->FindEventState(locationId);
    return event ? event->AdBoostMultiplier() : AdViewMultiplier();
}
