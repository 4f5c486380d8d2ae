/*
 * Sets up the managers and the empty saved game that configuration tests share, and clears them
 * afterwards.
 */
#include "tests/game/data/config/config_test.h"

ConfigTest::ConfigTest() : settings(Make("Settings").Add<GameSettingsManager>()) {
    Make("Configuration").Add<GameConfigLoadManager>();
    Make("Event Balances").Add<EventBalanceManager>();
    Make("Balance Sets").Add<LevelBalanceManager>();
    Make("Labels").Add<LabelDataLoadManager>();
    GameStateManager::SetState(std::make_shared<GameState>());
    game().CurrentLocationId = "0";
    game().TrackedTs = StartTime;
}

ConfigTest::~ConfigTest() {
    // State and cache are reached statically and would otherwise carry over into the next test.
    GameStateManager::SetState(nullptr);
    GameConfigData::RemoveFromCache();
}
