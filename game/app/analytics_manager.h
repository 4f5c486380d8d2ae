#pragma once

#include "engine/routine/routine.h"
#include "game/app/analytic_event_data.h"
#include "game/core/base_game_manager.h"

struct IAPPurchaseInfo;

// What the whole game reports to: each event goes to three analytics services, together with how far the
// player has come.
class AnalyticsManager : public BaseGameManager<AnalyticsManager> {
public:
    // Never fails and never waits. Properties of one's own win over the default ones of the same name.
    void Send(std::string eventName, AnalyticProperties properties = {},
              bool includeDefaultParameters = true);
    // With a single property.
    void Send(std::string eventName, const std::string& property, double value);
    void Send(std::string eventName, const std::string& property, int64_t value);
    void Send(const AnalyticEventData& event) { Send(event.EventName, event.ParameterDictionary); }
    static AnalyticEventData NewStatCall(std::string eventName, const AnalyticProperties& properties = {});

    // To that one service alone, ready or not.
    static void SendToMobileAnalytics(const std::string& eventName, const AnalyticProperties& properties);

    // A purchase is described before it is recorded, and reported once nothing can undo it.
    AnalyticProperties RevenueOf(const IAPPurchaseInfo& purchase) const;
    void OnPurchase(const AnalyticProperties& revenue);

    // Describe the player's progress at this moment; none without a game.
    AnalyticProperties DefaultParameters() const;

    // What the product analytics knows of the player beyond single events.
    void SetUserProperty(std::string_view key, DynamicValue value);
    void SetUserProperties(AnalyticProperties properties);
    void UnsetUserProperty(std::string_view key);

    void OnBootupStarted() override;
    void Start();

private:
    Routine StartServices();
    void SetStartProperties();
    void SetVip();
    void SetConfigVersion();
    void SetBalanceVersion();

    // Until the product analytics has started, its events wait.
    bool hasInitialized = false;
    std::vector<AnalyticEventData> heldEvents;
};
