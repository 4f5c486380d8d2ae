/*
 * Registers the component classes of this folder. Their order decides whose turn comes first in a
 * frame: the TimeManager precedes the TimerManager, and both precede the CoroutineManager with its
 * queued actions. A new component class here needs a line of its own.
 */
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
    RegisterComponent<TimeManager>();
    RegisterComponent<TimerManager>();
    RegisterComponent<CoroutineManager>();
    RegisterComponent<DeviceStateManager>();
    RegisterComponent<AssetManager>();
    RegisterComponent<StateEngine>();
    RegisterComponent<PoolManager>();
    RegisterComponent<PrefabPooler>();
    RegisterComponent<BoxCollider>();
    RegisterComponent<TouchableObject>();
}
