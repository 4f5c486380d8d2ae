#pragma once

#include "game/core/app_version.h"
#include "game/ui/popups/base_popup.h"

// Keeps the player out while his app is older than the configuration allows, and sends him to the store page.
class PopupForceUpgrade : public BasePopup<PopupForceUpgrade> {
public:
    static void Layout(Describe<PopupForceUpgrade> d) {
        d.Action("OkPressed", &PopupForceUpgrade::OkPressed);
    }

    // Nothing when the configuration names no version.
    static std::optional<AppVersion> MinRequiredVersion();
    void CheckForceUpgrade();
    void OkPressed();

    void Start();
};
