/*
 * Registers the component types for analytics, vibration, the iOS tracking prompt and
 * platform-dependent hiding in one call.
 */
#include "game/components.h"
#include "game/online/analytics_manager.h"
#include "game/online/hide_if_not_platform.h"
#include "game/online/ios_tracking_transparency_manager.h"
#include "game/online/vibration_manager.h"

void RegisterOnlineComponents() {
    RegisterComponents<AnalyticsManager, VibrationManager, iOSTrackingTransparencyManager,
                       HideIfNotPlatform>();
}
