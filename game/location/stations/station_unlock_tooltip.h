#pragma once

#include "game/core/singleton.h"

class Button;
class StationController;
class TextRenderer;
class TransformToggle;
class WeedPlot;

// The price of a station or plot that is still closed, and the button that opens it. Its first child is all
// that shows of it.
class StationUnlockTooltip : public Singleton<StationUnlockTooltip> {
public:
    static void Layout(Describe<StationUnlockTooltip> d);

    Ref<Button> UnlockButton;
    bool TutorialIgnoreHide = false;  // while the tutorial speaks of it

    bool IsShowing() const { return object().Child(0)->ActiveInTree(); }
    bool IsShowingFor(const StationController& station) const { return productStation.Get() == &station; }
    bool IsVisible() const { return IsShowing(); }

    void ShowFor(Ref<StationController> station);
    void ShowFor(Ref<WeedPlot> plot);
    void Refresh();
    void Hide();
    void OnButtonClick();

private:
    void Show();
    double UnlockCost() const;

    Ref<TextRenderer> unlockCostLabel;
    Ref<TransformToggle> tipPositionToggle;
    Ref<StationController> productStation;  // what is on offer, or else
    Ref<WeedPlot> weedPlot;
};
