#pragma once

#include "game/core/base_game_manager.h"

// Whether the player lets other companies' apps recognise them. Only one platform has to ask; on all others
// the answer is yes.
class iOSTrackingTransparencyManager : public BaseGameManager<iOSTrackingTransparencyManager> {
public:
    static bool DeviceRequiresPermission() { return false; }
    static bool HasPermission() { return true; }
    // The system's answer; 0 while there is none.
    static int PermissionStatus();
    static bool HasAuthStatusFromNativePrompt();
    static bool HasSeenNativePromptForPermission();
    static void SetHasSeenNativePromptForPermission(bool hasSeen);

    static void PromptForTrackingPermission();
};
