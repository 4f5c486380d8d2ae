#pragma once

#include "game/core/device_state_manager.h"
#include "game/core/singleton.h"

// Lays the outline of a notched phone and its zones over the game, to see what they would cover. It stays
// only on a screen as wide as a side of one of the two phones that it knows.
class PhoneMask : public Singleton<PhoneMask, Component> {
public:
    enum class Device { IPHONE_X, IPHONE_XS_MAX };
    static constexpr Vec2 DeviceMaskSizes[] = {{1125, 2436}, {1242, 2688}};  // in pixels, by device

    static void Layout(Describe<PhoneMask> d);

    Device device = Device::IPHONE_X;
    ScreenOrientation orientation = ScreenOrientation::Portrait;
    float marginSize = 0;
    bool showMask = false, showZones = false, showHomeBar = false, showReferenceZone = false,
         showMargins = false;

    void Start();
    void Update();

private:
    float Angle() const;

    Ref<Object> homeBar, statusBarZone, homeBarZone, safeZone, margins, maskZone, referenceZone;
    Ref<Object> mask, referenceZoneBackground, leftMargin, rightMargin;
};
