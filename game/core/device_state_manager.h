#pragma once

#include "engine/data/dynamic_value.h"
#include "game/core/singleton.h"
#include "services/device.h"

// How a screen is held. A desktop's lies.
enum class ScreenOrientation { Unknown, Portrait, PortraitUpsideDown, LandscapeLeft, LandscapeRight };

// Tells whether there is a network, and announces when the screen is turned.
class DeviceStateManager : public Singleton<DeviceStateManager> {
public:
    // A network is there; whether a server answers is another matter.
    static bool IsConnectedToInternet();
    static Reachability InternetReachability();
    // Both as properties of an analytics event.
    static void AddNetworkState(DynamicValue::Object& properties);

    ::ScreenOrientation ScreenOrientation() const;

    void Update();

private:
    ::ScreenOrientation lastFrame = ::ScreenOrientation::Unknown;
};
