/*
 * Registers the component types of the boot: the manager controller, the preloader scene and the
 * five loaders that PreloaderScene::Boot adds. Their running order is set there, not by this list.
 */
#include "game/components.h"
#include "game/boot/game_config_preloader.h"
#include "game/boot/game_manager_controller.h"
#include "game/boot/game_scene_loader.h"
#include "game/boot/preloader_scene.h"
#include "game/boot/remote_asset_preloader.h"
#include "game/boot/remote_player_data_preloader.h"
#include "game/boot/server_time_sync_loader.h"

void RegisterBootComponents() {
    RegisterComponent<GameManagerController>();
    RegisterComponent<PreloaderScene>();
    RegisterComponent<ServerTimeSyncLoader>();
    RegisterComponent<GameConfigPreloader>();
    RegisterComponent<RemotePlayerDataPreloader>();
    RegisterComponent<RemoteAssetPreloader>();
    RegisterComponent<GameSceneLoader>();
}
