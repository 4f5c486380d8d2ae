/*
 * Decides what a tap on a station or plot does to its tooltip, and writes the texts such tooltips
 * share. OpensOnTap and Hide work together through timeHidden. A true from OpensOnTap leaves the
 * showing to the caller.
 */
#include "game/location/stations/upgrade_tooltip.h"

#include "engine/object/world.h"
#include "engine/text/text_renderer.h"
#include "game/core/coroutine_manager.h"
#include "game/data/config/texts/language.h"
#include "game/ui/overlay_message.h"

namespace {

constexpr double TooSoon = 0.1;  // seconds

}  // namespace

void UpgradeTooltip::Layout(Describe<UpgradeTooltip> d) {
    WorldTooltip::Layout(d);
    d.Field("TitleLabel", &UpgradeTooltip::titleLabel)
        .Field("SubTitleLabel", &UpgradeTooltip::subTitleLabel)
        .Field("DurationLabel", &UpgradeTooltip::durationLabel);
}

double UpgradeTooltip::timeSinceHidden() const { return world().Frame().RealNow - timeHidden; }

bool UpgradeTooltip::OpensOnTap(bool isSameOwner, std::function<void()> tapAgain) {
    if (isSameOwner && timeSinceHidden() < TooSoon) return false;
    if (!IsShowing()) return true;
    if (isSameOwner && !MayClose()) return false;
    Hide();
    // The tutorial can keep it open through Hide; tapping again would then come back here frame
    // after frame.
    if (!isSameOwner && !IsShowing()) CoroutineManager::DoNextFrame(std::move(tapAgain));
    return false;
}

void UpgradeTooltip::SayLocked() {
    overlayMessage()->Show(Language::Lookup("plot-locked", "Unlock table before upgrading"));
}

void UpgradeTooltip::Hide() {
    if (!TutorialIgnoreHide) timeHidden = world().Frame().RealNow;
    WorldTooltip::Hide();
}

void UpgradeTooltip::ShowDuration(double seconds) {
    // Rounds to milliseconds, then to tenths in whole numbers, so that a carry works: 59.96
    // becomes 59960, then 600 tenths, shown as 60.0.
    long milliseconds = std::lround(seconds * 1000), tenths = (milliseconds + 50) / 100;
    durationLabel->SetText(std::to_string(tenths / 10) + Language::Lookup("decimal-point", ".") +
                           std::to_string(tenths % 10));
}
