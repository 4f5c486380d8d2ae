/*
 * Serves balance sets by set id and the settings of single levels by balance key, on top of the
 * loader that stores and fetches the sets. The static getters answer at once from what is on the
 * device, while GetBalanceSetAsync first waits for a missing set to be fetched.
 */
#pragma once

#include "game/data/config/level_balance_key.h"
#include "game/data/config/loading/document_loader.h"
#include "game/data/config/rows/balance_set_settings.h"
#include "game/data/config/rows/level_balance_settings.h"

// Brings the balance sets of the locations onto the device.
class LevelBalanceManager : public DocumentLoader<LevelBalanceManager, BalanceSetSettings> {
public:
    LevelBalanceManager() : DocumentLoader("balanceSet_", "Balance-Sets/") {}

    static Ptr<const BalanceSetSettings> GetBalanceSet(std::string_view setId) { return Get(setId); }
    static Ptr<const LevelBalanceSettings> GetLevelBalance(LevelBalanceKey balanceKey);
    Routine GetBalanceSetAsync(std::string setId) { return GetAsync(std::move(setId)); }
    // Fetches the current location's set.
    void CheckForNewConfig();

    void OnBootupStarted() override;
    void OnGameResumed() override;

private:
    std::string Url(const std::string& setId) const override;
    // Runs before the reload event, so that listeners don't get levels of the replaced set.
    // Pointers already handed out stay good, since Keep holds what they point to.
    void OnSaved() override { levels.clear(); }

    OrderedMap<std::string, Ptr<const LevelBalanceSettings>> levels;  // by balance key
};
