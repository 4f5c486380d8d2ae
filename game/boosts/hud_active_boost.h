#pragma once

#include "game/core/singleton.h"

class UILabel;

// The tag below the cash counter that leads to the boosts. It says what sales are multiplied by; while
// nothing multiplies them it shows only if the bag holds something.
class HudActiveBoost : public Singleton<HudActiveBoost> {
public:
    static void Layout(Describe<HudActiveBoost> d);

    Ref<Object> HUDBoostRoot;
    Ref<UILabel> BoostLabel;

    void RefreshBoostHUD();
    void Clicked();
    void Start();

private:
    // Empty for the bag alone; nothing without anything to show.
    static std::optional<std::string> Figure();

    std::optional<std::string> shown;
};
