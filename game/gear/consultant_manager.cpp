#include "game/gear/consultant_manager.h"

#include "game/core/time_manager.h"
#include "game/core/timer_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"

Ptr<ConsultantState> ConsultantManager::ActiveConsultant() {
    auto event = EventManager::CurrentLocationEventState();
    auto& consultant = event ? event->ActiveConsultant : gameState()->ActiveConsultant;
    return consultant && consultant->TimeRemaining() > 0 ? consultant.get() : nullptr;
}

double ConsultantManager::ConsultantDuration() {
    double duration = defaultSettings()->ConsultantHireTime;
    return gameState()->HasPurchasedConsultantDuration ? 2 * duration : duration;
}

void ConsultantManager::HireConsultant(Shared<ConsultantState> consultant) {
    consultant->TimeHired = TimeManager::Time();
    TimerManager::SetTimeLeft(OfferCooldownTimerKey(), OfferCooldownDuration());
    auto hire = [&](auto& owner) {
        owner.ActiveConsultant = consultant;
        owner.ConsultantOffers = {};
        owner.ConsultantRerollCount = 0;
        owner.HasPurchasedConsultantSkip = false;
    };
    if (auto event = EventManager::CurrentLocationEventState())
        hire(*event);
    else
        hire(*gameState());
    ++gameState()->TotalConsultantsHired;
    GameEvents::Trigger_ConsultantHired(consultant.get());
}

void ConsultantManager::RefreshConsultantOffers() {
    auto event = EventManager::CurrentLocationEventState();
    (event ? event->ConsultantOffers : gameState()->ConsultantOffers) = {};
}

std::string ConsultantManager::OfferCooldownTimerKey() {
    auto event = EventManager::CurrentLocationEventState();
    return event ? event->Key + "_Consultant_Offer" : "Consultant_Offer";
}

double ConsultantManager::OfferCooldownDuration() {
    return ConsultantDuration() + defaultSettings()->ConsultantCooldownTime;
}
