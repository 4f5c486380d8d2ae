#include "game/components.h"
#include "game/core/asset_manager.h"
#include "game/core/box_collider.h"
#include "game/core/coroutine_manager.h"
#include "game/core/device_state_manager.h"
#include "game/core/pool_manager.h"
#include "game/core/prefab_pooler.h"
#include "game/core/state_engine.h"
#include "game/core/time_manager.h"
#include "game/core/timer_manager.h"
#include "game/core/touchable_object.h"

void RegisterCoreComponents() {
    RegisterComponents<TimeManager, TimerManager, CoroutineManager, DeviceStateManager, AssetManager, StateEngine, PoolManager, PrefabPooler, BoxCollider, TouchableObject>();
}
