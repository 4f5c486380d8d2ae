#pragma once

#include "engine/math/color.h"
#include "game/core/singleton.h"

class StationController;
class StationUpgradeButton;
class TextRenderer;
class TransformToggle;

// What a station is and earns, and the button that makes it better. It opens beside the station that was
// tapped; its first child is all that shows of it.
class StationUpgradeTooltip : public Singleton<StationUpgradeTooltip> {
public:
    static void Layout(Describe<StationUpgradeTooltip> d);

    bool TutorialIgnoreHide = false;  // while the tutorial speaks of it

    Ref<Object> Root() const { return object().Child(0); }
    bool IsShowing() const { return Root()->ActiveInTree(); }
    double timeSinceHidden() const;
    Ref<StationUpgradeButton> Button() const { return button; }

    // Opens for a station, or closes when it is open; another station's tap moves it there. What has changed
    // about the station since the player last looked beats: "Duration" or "Production".
    void ShowFor(Ref<StationController> station, const std::string& changedProperty = "");
    void Show();
    void Hide();
    void Refresh(const std::string& propertyChanged);

private:
    void Pulse(Ref<TextRenderer> label);

    Ref<TransformToggle> tipPositionToggle;
    Ref<StationUpgradeButton> button;
    Ref<TextRenderer> titleLabel, subTitleLabel, productionLabel, durationLabel;
    std::vector<Ref<Object>> showIfMaxed, hideIfMaxed;

    Ref<StationController> productStation;  // the one shown last
    double timeHidden = 0;                  // in real seconds since the start
    std::optional<Color> startColor;        // of the labels that beat
};
