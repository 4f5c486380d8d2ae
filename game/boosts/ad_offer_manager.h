#pragma once

#include "game/core/base_game_manager.h"

struct AdOfferSetting;

// What the visiting host has to offer, and when. An offer stands for a while and is followed by a pause, and
// only so many can be taken in a few hours. The main game and events count apart.
class AdOfferManager : public BaseGameManager<AdOfferManager> {
public:
    static inline Signal<> OnAdOfferClaimed;

    static Ptr<const AdOfferSetting> ActiveOffer();
    static bool IsAdOfferActive() { return ActiveOffer(); }
    static int& CurrentCycleAdOfferCount();
    // The shop has a place for the host, and earns something.
    static bool IsEligibleForAdOffers();

    static void PickNextAdOffer();
    static void StartOfferTimer();
    // Ends the offer that stands.
    static void StartCooldown();
    static void SkipOffer() { StartCooldown(); }
    // Gives the reward; whatever it costs has been paid. Cash comes as it was shown, if it was.
    static void ClaimOffer(const AdOfferSetting& offer, std::optional<double> cash = {});

    void Start();
    void Update();

private:
    static void AdOfferImpressionAnalytics(const std::string& offerKey);
};
