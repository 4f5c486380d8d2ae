/*
 * Reports the network and the way the screen lies, and raises an event when the latter changes.
 * The network is asked afresh on each call; the orientation is compared with the last one seen
 * whenever Update runs.
 */
#include "game/core/device_state_manager.h"

#include "engine/data/enum_names.h"
#include "engine/draw/screen.h"
#include "game/core/game_events.h"
#include "services/services.h"

Reachability DeviceStateManager::InternetReachability() { return services().device.NetworkReachability(); }
bool DeviceStateManager::IsConnectedToInternet() {
    return InternetReachability() != Reachability::NotReachable;
}

void DeviceStateManager::AddNetworkState(DynamicValue::Object& properties) {
    properties["internet_rechability"] = EnumName(InternetReachability());
    properties["is_internet_connected"] = IsConnectedToInternet();
}

// Judged by the screen's shape alone, so only two of the enum's values come out; a square counts
// as landscape.
ScreenOrientation DeviceStateManager::ScreenOrientation() const {
    return screen().Aspect() >= 1 ? ::ScreenOrientation::LandscapeLeft : ::ScreenOrientation::Portrait;
}

void DeviceStateManager::Update() {
    // lastFrame starts as Unknown, which ScreenOrientation() doesn't return, so the first Update
    // raises the event too.
    if (ScreenOrientation() == lastFrame) return;
    lastFrame = ScreenOrientation();
    GameEvents::Trigger_ScreenOrientationChanged(int(lastFrame));
}
