#pragma once

#include "game/core/singleton.h"
#include "game/core/touchable_object.h"
#include "game/location/stations/upgrade_tooltip.h"

class Image;
class WeedPlot;
class WeedStationUpgradeButton;

// What grows on a plot and how long a trim takes, with the button for its next level.
class WeedPlotUpgradeTooltip : public Singleton<WeedPlotUpgradeTooltip, UpgradeTooltip> {
public:
    static void Layout(Describe<WeedPlotUpgradeTooltip> d);

    Ref<WeedStationUpgradeButton> Button() const { return button; }

    void ShowFor(Ref<WeedPlot> plot);
    void Refresh();
    void SwapWeedButtonPressed();

private:
    Ref<Image> plantImage;
    Ref<WeedStationUpgradeButton> button;
    Ref<WeedPlot> weedPlot;  // the one shown last
};

// A touch here closes the tooltip of the plots.
class WeedPlotUpgradeTooltipCloseArea : public TouchableObject {
public:
    void TouchStarted(const Touch& touch) override;
};
