/*
 * Checks the connection and fetches nothing itself. Online, Load waits one frame and reports full
 * progress and completion; offline, it shows the notice and ends without TriggerComplete, so the
 * step stays open.
 */
#include "game/boot/remote_player_data_preloader.h"

#include "game/boot/preloader_scene.h"
#include "game/core/device_state_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"

std::string RemotePlayerDataPreloader::Message() const {
    return Language::Lookup("preloader-player-data", "Loading Player Data...");
}

bool RemotePlayerDataPreloader::IsReady() const { return GameSettingsManager::Instance() && gameState(); }

Routine RemotePlayerDataPreloader::Load() {
    if (!DeviceStateManager::IsConnectedToInternet()) {
        PreloaderScene::Instance()->ShowNoInternet("assets, no internet");
        co_return;
    }
    co_await NextFrame();
    TriggerProgress(1);
    TriggerComplete();
}
