#include "game/components.h"
#include "game/core/android_back_button_manager.h"
#include "game/core/asset_manager.h"
#include "game/core/coroutine_manager.h"
#include "game/core/device_state_manager.h"
#include "game/core/game_config_preloader.h"
#include "game/core/game_manager_controller.h"
#include "game/core/game_scene_loader.h"
#include "game/core/pool_manager.h"
#include "game/core/prefab_pooler.h"
#include "game/core/preloader_scene.h"
#include "game/core/remote_asset_preloader.h"
#include "game/core/remote_player_data_preloader.h"
#include "game/core/server_time_sync_loader.h"
#include "game/core/state_engine.h"
#include "game/core/time_manager.h"
#include "game/core/timer_manager.h"

void RegisterCoreComponents() {
    RegisterComponents<GameManagerController, TimeManager, TimerManager, CoroutineManager, DeviceStateManager,
                       AndroidBackButtonManager, AssetManager, StateEngine, PoolManager, PrefabPooler,
                       PreloaderScene, ServerTimeSyncLoader, GameConfigPreloader, RemotePlayerDataPreloader,
                       RemoteAssetPreloader, GameSceneLoader>();
}
