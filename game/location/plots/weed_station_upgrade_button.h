#pragma once

#include "game/location/stations/upgrade_button.h"

class Button;
class WeedPlot;

// Buys a plot's next level, one at each press.
class WeedStationUpgradeButton : public UpgradeButton {
public:
    static void Layout(Describe<WeedStationUpgradeButton> d);

    // Without a plot, the present one.
    void Refresh(Ref<WeedPlot> plot = nullptr);
    void RefreshPrice();
    void RefreshCanAfford();
    void DoUpgrade();

    void OnEnable();
    void OnDisable();

private:
    bool HasLevelsLeft() const override;
    void OpenNewBed();

    Ref<Button> button;
    std::vector<Ref<Object>> hideWhenMaxed;
    Ref<WeedPlot> weedPlot;
};
