#pragma once

#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/event_balance_manager.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/loading/game_config_load_manager.h"
#include "game/data/config/loading/level_balance_manager.h"
#include "game/data/config/texts/label_data_load_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"
#include "tests/support/game_test.h"

// A test with small configuration documents of its own, which lie in the preferences as downloaded ones do,
// and with an empty saved game at location "0".
class ConfigTest : public GameTest {
protected:
    ConfigTest();
    ~ConfigTest() override;

    GameState& game() { return *GameStateManager::State(); }

    // The tables of the main document, without the braces around them.
    void Configure(const std::string& tables) {
        outside.preferences.SetText("ConfigData", R"({"Settings":{"levels":[{"id":"0"}],)" + tables + "}}");
        GameConfigData::Reload();
    }
    void AddEventBalance(const std::string& id, const std::string& members) {
        outside.preferences.SetText("evBalance_" + id, R"({"levelStations":[{"sid":1}],)" + members + "}");
        EventBalanceManager::Instance()->ClearBalanceCache(id);
    }

    GameSettingsManager& settings;
};
