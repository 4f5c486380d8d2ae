/*
 * Picks the picture quality, then asks the player's current destination to prepare its pictures.
 * It reports progress and completion a frame later without checking a result of that request. Load
 * uses gameState() unchecked, so the conditions in IsReady have to hold before it runs.
 */
#include "game/boot/remote_asset_preloader.h"

#include "engine/draw/atlases.h"
#include "game/boot/preloader_scene.h"
#include "game/core/device_state_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/game_config_load_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/travel/destination.h"
#include "services/services.h"

std::string RemoteAssetPreloader::Message() const {
    return isLoading ? Language::Lookup("preloader-remote-assets", "Loading Assets") : "";
}

bool RemoteAssetPreloader::IsReady() const {
    return GameSettingsManager::Instance() && gameState() && !GameConfigLoadManager::IsDownloadingConfig();
}

Routine RemoteAssetPreloader::Load() {
    DetermineQualityLevel();
    // Offline, the routine ends before TriggerComplete, so this step doesn't count as done.
    if (!DeviceStateManager::IsConnectedToInternet()) {
        PreloaderScene::Instance()->ShowNoInternet("assets, no internet");
        co_return;
    }
    Destination(gameState()->CurrentLocationId).PreparePictures();
    co_await NextFrame();
    TriggerProgress(0.9f);
    isLoading = true;
    TriggerProgress(1);
    TriggerComplete();
}

void RemoteAssetPreloader::DetermineQualityLevel() {
    constexpr int automatic = -1;
    int level = services().preferences.GetInt("QualityOverride", automatic);
    // A stored 0 forces High and another number, such as 1, forces Low. Without an override,
    // memory exactly at the limit still counts as small and gets Low.
    if (level == automatic) {
        bool isSmall = services().device.GraphicsMemory() <= defaultSettings()->MinRamDefaultQuality;
        level = isSmall ? 1 : 0;
    }
    atlases().SetQuality(level == 0 ? Quality::High : Quality::Low);
}
