/*
 * Manages the speed that watched videos bring, with its countdowns held by TimerManager and not in
 * here. A location id leads to the name of a timer, and the time left on it decides whether
 * ActiveProfitMultiplier gives the multiplier or 1. ExtendLocationBoost lengthens that countdown,
 * shows a message and then tells listeners.
 */
#include "game/boosts/global_ad_boost_manager.h"

#include "game/core/number_format.h"
#include "game/core/orvantis_timespan_extensions.h"
#include "game/core/timer_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/events/event_manager.h"
#include "game/ui/overlay_message.h"

std::string GlobalAdBoostManager::LocationBoostTimerId(std::string_view locationId) {
    return EventManager::IsEventId(locationId) ? "event.2xAd" : "main.2xAd";
}

double GlobalAdBoostManager::LocationBoostTimeRemaining(std::string_view locationId) {
    return TimerManager::GetTimeLeft(LocationBoostTimerId(locationId));
}

float GlobalAdBoostManager::AdViewMultiplier(std::string_view locationId) {
    if (locationId.empty()) locationId = gameState()->CurrentLocationId;
    // An event has a multiplier of its own, which counts as at least 1. Elsewhere AdBoostValue
    // scales a base of 2: 1.5 gives 3, and a value below 1 leaves the 2.
    if (auto event = gameState()->FindEventState(locationId))
        return std::max(1.f, event->AdBoostMultiplier());
    return 2 * std::max(1.f, gameState()->improvementModifiersState().AdBoostValue);
}

float GlobalAdBoostManager::ActiveProfitMultiplier(std::string_view locationId) {
    // The boost counts only with more than one second left: at 1.5 seconds it still applies, at 1
    // it doesn't.
    return LocationBoostTimeRemaining(locationId) > 1 ? AdViewMultiplier(locationId) : 1;
}

void GlobalAdBoostManager::ExtendLocationBoost(std::string_view locationId, double seconds) {
    // Should the timer read below 0, the new time still counts in full: with -30 left, adding 60
    // gives 60 and not 30.
    double left = std::max(0.0, LocationBoostTimeRemaining(locationId));
    TimerManager::SetTimeLeft(LocationBoostTimerId(locationId), left + seconds);

    std::string message = Language::Lookup("speed-boost-started", "{0}x game speed for {1}!");
    message = Replaced(message, "{0}", NumberFormat::Plain(AdViewMultiplier(locationId)));
    // The message names the time just added, not the total that is left.
    overlayMessage()->Show(
        Replaced(message, "{1}", OrvantisTimespanExtensions::ToReadableStringLong(seconds, 4)));
    GameEvents::Trigger_AdBoostChanged();
}
