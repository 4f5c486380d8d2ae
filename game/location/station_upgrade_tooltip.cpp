/*
 * Shows a station's level, output and work time beside it, with the button to upgrade it. ShowFor
 * decides whether a tap opens, closes or moves the tooltip, and remembers the station; Refresh
 * then fills the labels from that station's state. Refresh needs productStation, so ShowFor must
 * have run first. A changed value makes its label pulse, after which the station records the new
 * values as seen.
 */
#include "game/location/station_upgrade_tooltip.h"

#include "engine/motion/tween.h"
#include "engine/object/world.h"
#include "engine/sound/sounds.h"
#include "engine/text/text_renderer.h"
#include "game/core/core_extensions.h"
#include "game/core/coroutine_manager.h"
#include "game/data/config/product_station_setting.h"
#include "game/data/state/product_station_state.h"
#include "game/location/bubble_toast.h"
#include "game/location/station_controller.h"
#include "game/location/station_unlock_tooltip.h"
#include "game/location/station_upgrade_button.h"
#include "game/location/tooltip_anchor.h"
#include "game/ui/transform_toggle.h"

namespace {

constexpr TooltipAnchor::Offsets BesideStation{{350, 150}, {-350, 150}, {0, 350}, {0, -124}};
constexpr double TooSoon = 0.1;  // seconds
constexpr Color Changed{0, 1, 0, 1};
constexpr float Beat = 0.25f;  // seconds

std::string WithTenths(double seconds) {
    // Rounds to whole milliseconds first, then half up to tenths: 1.25 s gives 1250, then 1300 /
    // 100 = 13, shown as "1.3".
    long milliseconds = std::lround(seconds * 1000), tenths = (milliseconds + 50) / 100;
    return std::to_string(tenths / 10) + "." + std::to_string(tenths % 10);
}

}  // namespace

void StationUpgradeTooltip::Layout(Describe<StationUpgradeTooltip> d) {
    using S = StationUpgradeTooltip;
    d.Field("TipPositionToggle", &S::tipPositionToggle)
        .Field("StationUpgradeButton", &S::button)
        .Field("TitleLabel", &S::titleLabel)
        .Field("SubTitleLabel", &S::subTitleLabel)
        .Field("ProductionLabel", &S::productionLabel)
        .Field("DurationLabel", &S::durationLabel)
        .Field("ShowIfMaxed", &S::showIfMaxed)
        .Field("HideIfMaxed", &S::hideIfMaxed);
}

double StationUpgradeTooltip::timeSinceHidden() const { return world().Frame().RealNow - timeHidden; }

void StationUpgradeTooltip::ShowFor(Ref<StationController> station, const std::string& changedProperty) {
    if (auto unlockTooltip = StationUnlockTooltip::Instance()) unlockTooltip->Hide();
    // A touch that has just closed the tooltip would otherwise open it again at once for the same
    // station.
    if (station == productStation && timeSinceHidden() < TooSoon) return;
    if (IsShowing()) {
        Hide();
        // Hide does nothing while the tutorial holds the tooltip, so it moves on only if it really
        // closed. The next frame's call gets past the time check because the station is a
        // different one.
        if (station != productStation && !IsShowing())
            CoroutineManager::DoNextFrame([this, station] { ShowFor(station); });
        return;
    }
    productStation = station;
    station->UpgradeTooltipAnchor->RefreshToggle(*tipPositionToggle);
    // Placed before Show, so that it pops in at its new station and not at the last one.
    station->UpgradeTooltipAnchor->Place(object(), BesideStation);
    Show();
    Refresh(changedProperty);
}

void StationUpgradeTooltip::Show() {
    Root()->SetActive(true);
    PopIn(*Root(), 0.2f);
    sounds().Play("Tooltip-Open");
}

void StationUpgradeTooltip::Hide() {
    if (TutorialIgnoreHide) return;
    timeHidden = world().Frame().RealNow;
    // The toast is reset while the tooltip is still active, so it does not carry over to the next
    // opening.
    if (auto toast = button->Toast()) toast->Reset();
    Root()->SetActive(false);
}

void StationUpgradeTooltip::Refresh(const std::string& propertyChanged) {
    auto state = productStation->productStationState();
    titleLabel->SetText("Level " + std::to_string(state->Level));
    subTitleLabel->SetText(productStation->productStationSetting()->Name());
    button->Refresh(productStation);
    if (productionLabel) productionLabel->SetText(CoreExtensions::Readable(state->Production()));
    durationLabel->SetText(WithTenths(state->Duration()));
    bool isMaxed = state->MaxLevelReached();
    for (auto& one : showIfMaxed) one->SetActive(isMaxed);
    for (auto& one : hideIfMaxed) one->SetActive(!isMaxed);
    if (propertyChanged == "Production") Pulse(productionLabel);
    if (propertyChanged == "Duration") Pulse(durationLabel);
    // Stores the shown values in the station, or the next tap would report the same change again.
    if (!propertyChanged.empty()) productStation->SetState();
}

void StationUpgradeTooltip::Pulse(Ref<TextRenderer> label) {
    if (!label) return;
    StopTweens(label->object());
    // A pulse cut short may leave the label enlarged, so the new one starts from normal size.
    label->object().SetLocalScale(1);
    // Taken once, before the first pulse. Read again during a later one, it could be a half-green
    // shade, and the label would never get its own colour back.
    if (!startColor) startColor = label->color();
    StartTween(ScaleTo(label->object(), 1.25f), Beat)
        .With(ColorTo(*label, Changed), Beat)
        .Then(ScaleTo(label->object(), 1), Beat)
        .With(ColorTo(*label, *startColor), Beat);
}
