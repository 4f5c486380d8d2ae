/*
 * Opens the tooltip of one station, fills it with the station's level, name, production and
 * duration, and beats a label whose value has changed. ShowFor first closes the other tooltips and
 * lets OpensOnTap decide, then places, opens and fills this one, in that order. Refresh reads
 * productStation, so a ShowFor must have come before it.
 */
#include "game/location/stations/station_upgrade_tooltip.h"

#include "engine/data/text.h"
#include "engine/motion/tween.h"
#include "engine/text/text_renderer.h"
#include "game/core/core_extensions.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/product_station_state.h"
#include "game/location/effects/bubble_toast.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_upgrade_button.h"
#include "game/location/stations/tooltips.h"

namespace {

constexpr TooltipAnchor::Offsets BesideStation{{350, 150}, {-350, 150}, {0, 350}, {0, -124}};
constexpr Color Changed{0, 1, 0, 1};
constexpr float Beat = 0.25f;  // seconds

}  // namespace

void StationUpgradeTooltip::Layout(Describe<StationUpgradeTooltip> d) {
    using S = StationUpgradeTooltip;
    UpgradeTooltip::Layout(d);
    d.Field("StationUpgradeButton", &S::button)
        .Field("ProductionLabel", &S::productionLabel)
        .Field("ShowIfMaxed", &S::showIfMaxed)
        .Field("HideIfMaxed", &S::hideIfMaxed);
}

void StationUpgradeTooltip::ShowFor(Ref<StationController> station, const std::string& changedProperty) {
    HideTooltips(this);
    // When it is open for another station, OpensOnTap closes it and runs the lambda a frame later,
    // which comes back here with it closed and opens it at the new place.
    if (!OpensOnTap(station == productStation, [this, station] { ShowFor(station); })) return;
    productStation = station;
    MoveTo(*station->UpgradeTooltipAnchor, BesideStation);
    if (!station->IsUnlocked()) return SayLocked();
    Show();
    Refresh(changedProperty);
}

void StationUpgradeTooltip::Hide() {
    if (auto toast = button->Toast(); toast && !TutorialIgnoreHide) toast->Reset();
    UpgradeTooltip::Hide();
}

void StationUpgradeTooltip::Refresh(const std::string& propertyChanged) {
    auto state = productStation->productStationState();
    titleLabel->SetText(
        Replaced(Language::Lookup("station-level", "Level {0}"), "{0}", std::to_string(state->Level)));
    subTitleLabel->SetText(productStation->productStationSetting()->Name());
    button->Refresh(productStation);
    if (productionLabel) productionLabel->SetText(CoreExtensions::Readable(state->Production()));
    ShowDuration(state->Duration());
    bool isMaxed = state->MaxLevelReached();
    for (auto& one : showIfMaxed) one->SetActive(isMaxed);
    for (auto& one : hideIfMaxed) one->SetActive(!isMaxed);
    if (propertyChanged == "Production") Pulse(productionLabel);
    if (propertyChanged == "Duration") Pulse(durationLabel);
    if (!propertyChanged.empty()) productStation->SetState();
}

void StationUpgradeTooltip::Pulse(Ref<TextRenderer> label) {
    if (!label) return;
    // A beat cut short by the next leaves the label at some size between 1 and 1.25, so the scale
    // starts again from 1.
    StopTweens(label->object());
    label->object().SetLocalScale(1);
    // Taken once, before the first beat has coloured anything; taken at each beat, it could pick
    // up a half-green label and keep that as the resting colour.
    if (!startColor) startColor = label->color();
    StartTween(ScaleTo(label->object(), 1.25f), Beat)
        .With(ColorTo(*label, Changed), Beat)
        .Then(ScaleTo(label->object(), 1), Beat)
        .With(ColorTo(*label, *startColor), Beat);
}
