#pragma once

#include <string>

#include "game/core/base_non_component.h"

struct LevelProductSettings;
struct Sprite;

// A station of a location: what it makes, for how much and how fast.
struct ProductStationSetting : BaseNonComponent {
    std::string LevelId;
    int StationId = 0;
    int ProductId = 0;
    double UnlockCost = 0;
    std::string ProducedByRole;

    // Seconds for one piece, with the current location's difficulty.
    double Duration() const;

    // How the station looks at the current location; empty when it has no product row there.
    Ptr<const LevelProductSettings> ProductSettings() const;
    std::string Name() const;
    std::string IconName() const;
    std::string PrefabName() const;
    Ptr<const Sprite> GetIconSprite() const;

    static void Fields(auto& f) {
        using S = ProductStationSetting;
        f("l", &S::LevelId)("sid", &S::StationId)("pid", &S::ProductId)("uc", &S::UnlockCost);
        f("pbr", &S::ProducedByRole)("d", &S::duration);
    }

private:
    double duration = 0;
};
