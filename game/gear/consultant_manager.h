#pragma once

#include "engine/data/shared.h"
#include "game/core/singleton.h"

class ConsultantState;

// Consultants work at a location for some hours and lend it the power of their gear. The main game and each
// event have their own.
class ConsultantManager : public Singleton<ConsultantManager> {
public:
    // The one at work at the current location.
    static Ptr<ConsultantState> ActiveConsultant();
    static double ConsultantDuration();

    // He starts at once. New offers come some time after he has gone.
    static void HireConsultant(Shared<ConsultantState> consultant);
    // Withdraws the offers that stand, to make room for new ones.
    static void RefreshConsultantOffers();
    static std::string OfferCooldownTimerKey();
    static double OfferCooldownDuration();
};
