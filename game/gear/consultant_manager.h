#pragma once

#include "engine/routine/routine.h"
#include "game/core/singleton.h"
#include "game/data/state/saved_record.h"

class ConsultantState;

// Consultants work at a location for a while and lend it the power of their gear. The player chooses among
// four, whose gear is about as good as his own; the next four come some time after the hired one has gone.
// The main game and each event have their own. Whoever calls here has been paid already.
class ConsultantManager : public Singleton<ConsultantManager> {
public:
    // The player has come far enough for them.
    static bool ShouldShowOffers();
    static std::vector<Shared<ConsultantState>>& ActiveConsultantOffers();
    static void RefreshConsultantOffers();
    // Each new draw costs twice the last, up to a limit, until somebody is hired.
    static int RerollGemCost();
    static void Reroll();

    // He starts at once.
    static void HireConsultant(Shared<ConsultantState> consultant);
    // The one at work at that location, or at the current one.
    static Ptr<ConsultantState> ActiveConsultant(std::string_view locationId = {});
    static bool IsConsultantActive() { return ActiveConsultant() != nullptr; }
    static double ConsultantDuration();

    // The wait for new offers, which begins with the hire. An event's timer has its key and "_" before that.
    static constexpr const char* OfferTimer = "Consultant_Offer";
    static std::string OfferCooldownTimerKey(std::string_view locationId = {});
    static double OfferCooldownDuration();
    static double OfferCooldownTimeRemaining();
    static void SetOfferCooldownTimeRemaining(double seconds);
    // Ends the wait, and makes the next hire free.
    static void SkipCooldown();
    static bool HasPurchasedSkip();

    void Start() { StartRoutine(KeepOffersComing()); }
    void Update();

private:
    Routine KeepOffersComing();
    static void CheckToRefreshConsultants();
};
