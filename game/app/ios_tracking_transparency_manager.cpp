/*
 * Keeps two preferences about the tracking prompt: the status answered and whether the prompt was
 * shown. Prompting stores the second at once and the first a frame later, so for that frame the
 * prompt counts as seen but has no status.
 */
#include "game/app/ios_tracking_transparency_manager.h"

#include "game/app/analytics_manager.h"
#include "game/core/coroutine_manager.h"
#include "services/services.h"

namespace {

constexpr const char *statusKey = "iOSATTPermissionAuthStatus", *promptKey = "iOSATTPermissionNativePrompt";
constexpr int authorized = 3;

void Answered(int status) {
    AnalyticsManager::NewStatCall("idfa_prompt_result").Add("status", status).Send();
    services().preferences.SetInt(statusKey, status);
}

}  // namespace

int iOSTrackingTransparencyManager::PermissionStatus() { return services().preferences.GetInt(statusKey); }

// Asks whether the key exists, not what it holds, so a stored status of 0 counts as an answer too.
bool iOSTrackingTransparencyManager::HasAuthStatusFromNativePrompt() {
    return services().preferences.Has(statusKey);
}

bool iOSTrackingTransparencyManager::HasSeenNativePromptForPermission() {
    // Either trace is enough: a status above 0, or the flag set when prompting.
    return PermissionStatus() > 0 || services().preferences.GetInt(promptKey) > 0;
}

void iOSTrackingTransparencyManager::SetHasSeenNativePromptForPermission(bool hasSeen) {
    services().preferences.SetInt(promptKey, hasSeen);
}

void iOSTrackingTransparencyManager::PromptForTrackingPermission() {
    AnalyticsManager::Instance()->Send("idfa_prompt_show");
    SetHasSeenNativePromptForPermission(true);
    // No system dialog opens; the answer is always 3. Coming a frame later, it reaches the
    // preferences after the caller has finished its own work, such as hiding its popup.
    CoroutineManager::DoNextFrame([] { Answered(authorized); });
}
