#pragma once

#include "engine/data/dynamic_value.h"
#include "engine/routine/routine.h"
#include "game/core/base_game_manager.h"
#include "services/call.h"

struct IAPPurchaseInfo;

// Tells the attribution service how far a player comes and what he pays, and keeps its word on which
// advertisement brought him. Nothing is reported while there is no controller.
class AdjustController : public BaseGameManager<AdjustController> {
public:
    // Only the milestones that the service knows are passed on.
    static void TrackCustomEvent(const std::string& eventName);
    static void TrackAdView(int totalAdViews);
    // Also adds the price to what the player has paid in all.
    static void TrackRevenue(const IAPPurchaseInfo& purchase);

    void Start() { StartRoutine(StartService()); }

private:
    Routine StartService();
    static void AttributionChangedCallback(const DynamicValue& attribution);

    Call<DynamicValue> attributionCall;
};
