/*
 * Compares the installed version with the required one at the start and after each reload of the
 * configuration, and shows or hides the popup to match. A reload can therefore also let the player
 * back in.
 */
#include "game/app/popup_force_upgrade.h"

#include "engine/log.h"
#include "game/app/analytics_manager.h"
#include "game/core/build_info_manager.h"
#include "game/core/game_events.h"
#include "game/data/config/default_settings.h"
#include "services/services.h"

void PopupForceUpgrade::Start() {
    GameEvents::OnGameConfigReloaded.Add(this, &PopupForceUpgrade::CheckForceUpgrade);
    CheckForceUpgrade();
}

std::optional<AppVersion> PopupForceUpgrade::MinRequiredVersion() {
    return AppVersion::Parse(defaultSettings()->AndroidRequiredVersion);
}

void PopupForceUpgrade::CheckForceUpgrade() {
    auto required = MinRequiredVersion();
    bool isTooOld = required && BuildInfoManager::Version() < *required;
    // Nothing to do when the popup already matches, which also keeps repeated reloads from sending
    // the event again while it is up.
    if (isTooOld == IsVisible()) return;
    if (!isTooOld) return Hide();
    LogWarning("Forcing upgrade to version: " + defaultSettings()->AndroidRequiredVersion +
               ", installed: " + BuildInfoManager::VersionString());
    analyticsManager()->Send("force_upgrade");
    Show();
}

// Doesn't hide the popup, so it is still there when the player returns without upgrading.
void PopupForceUpgrade::OkPressed() { services().device.OpenUrl(defaultSettings()->AndroidAppStoreUrl); }
