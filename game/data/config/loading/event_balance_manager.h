#pragma once

#include "game/data/config/loading/document_loader.h"
#include "game/data/config/rows/event_balance_setting.h"

// Brings the documents of live events onto the device.
class EventBalanceManager : public DocumentLoader<EventBalanceManager, EventBalanceSetting> {
public:
    EventBalanceManager() : DocumentLoader("evBalance_", "Event-Balance/") {}

    static Ptr<const EventBalanceSetting> GetEventBalance(std::string_view balanceId) {
        return Get(balanceId);
    }
    Routine GetEventBalanceAsync(std::string balanceId) { return GetAsync(std::move(balanceId)); }
    // Looks for a newer document of the event that the player is at, has joined or could join.
    void CheckForNewConfig();

    void OnBootupStarted() override;
    void OnGameResumed() override;

private:
    std::string Url(const std::string& balanceId) const override;
};
