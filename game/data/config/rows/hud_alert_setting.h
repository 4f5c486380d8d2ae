#pragma once

#include <string>

// A notice at the edge of the HUD.
struct HUDAlertSetting {
    std::string Id;
    float Cooldown = 0;  // seconds until it may come again
    std::string IconSprite;
    float IconScale = 0;
    int Priority = 0;

    static void Fields(auto& f) {
        using S = HUDAlertSetting;
        f("id", &S::Id)("c", &S::Cooldown)("ic", &S::IconSprite)("is", &S::IconScale)("p", &S::Priority);
    }
};
