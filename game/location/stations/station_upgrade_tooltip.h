#pragma once

#include "engine/math/color.h"
#include "game/core/singleton.h"
#include "game/location/stations/upgrade_tooltip.h"

class StationController;
class StationUpgradeButton;

// What a station is and earns, and the button that makes it better.
class StationUpgradeTooltip : public Singleton<StationUpgradeTooltip, UpgradeTooltip> {
public:
    static void Layout(Describe<StationUpgradeTooltip> d);

    Ref<StationUpgradeButton> Button() const { return button; }

    // Opens for a station, or closes when it is open; another station's tap moves it there. What has changed
    // about the station since the player last looked beats: "Duration" or "Production".
    void ShowFor(Ref<StationController> station, const std::string& changedProperty = "");
    void Hide() override;
    void Refresh(const std::string& propertyChanged);

private:
    void Pulse(Ref<TextRenderer> label);

    Ref<StationUpgradeButton> button;
    Ref<TextRenderer> productionLabel;
    std::vector<Ref<Object>> showIfMaxed, hideIfMaxed;

    Ref<StationController> productStation;  // the one shown last
    std::optional<Color> startColor;        // of the labels that beat
};
