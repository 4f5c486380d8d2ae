#pragma once

#include "game/data/config/event_balance_manager.h"
#include "game/data/config/game_config_data.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/label_data_load_manager.h"
#include "game/data/config/level_balance_manager.h"
#include "services/services.h"
#include "tests/engine/world_test.h"
#include "tests/services/temporary_folder.h"

// A test with small configuration documents of its own, taken from the preferences as downloaded ones are.
class ConfigTest : public WorldTest {
protected:
    ConfigTest() : settings(Make("Settings").Add<GameSettingsManager>()) {
        Make("Event Balances").Add<EventBalanceManager>();
        Make("Balance Sets").Add<LevelBalanceManager>();
        Make("Labels").Add<LabelDataLoadManager>();
    }
    ~ConfigTest() override {
        world().Clear();
        GameConfigData::RemoveFromCache();
    }

    // The tables of the main document, without the braces around them.
    void Configure(const std::string& tables) {
        outside.preferences.SetText("ConfigData", R"({"Settings":{"levels":[{"id":"0"}],)" + tables + "}}");
        GameConfigData::Reload();
    }
    void AddBalanceSet(const std::string& id, const std::string& json) {
        outside.preferences.SetText("balanceSet_" + id, json);
    }
    void AddEventBalance(const std::string& id, const std::string& json) {
        outside.preferences.SetText("evBalance_" + id, json);
    }
    void AddLabels(const std::string& rows) {
        outside.preferences.SetText("Labels", R"({"labels":[)" + rows + "]}");
    }

    TemporaryFolder folder;
    Services outside{folder.path};
    GameSettingsManager& settings;
};
