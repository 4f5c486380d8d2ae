#pragma once

#include "game/core/singleton.h"
#include "game/location/stations/world_tooltip.h"

class Button;
class StationController;
class TextRenderer;
class WeedPlot;

// The price of a station or plot that is still closed, and the button that opens it.
class StationUnlockTooltip : public Singleton<StationUnlockTooltip, WorldTooltip> {
public:
    static void Layout(Describe<StationUnlockTooltip> d);

    Ref<Button> UnlockButton;

    bool IsShowingFor(const StationController& station) const { return productStation.Get() == &station; }
    bool IsVisible() const { return IsShowing(); }

    void ShowFor(Ref<StationController> station);
    void ShowFor(Ref<WeedPlot> plot);
    void Refresh();
    void Hide() override;
    void OnButtonClick();

private:
    void Show();
    double UnlockCost() const;

    Ref<TextRenderer> unlockCostLabel;
    Ref<StationController> productStation;  // what is on offer, or else
    Ref<WeedPlot> weedPlot;
};
