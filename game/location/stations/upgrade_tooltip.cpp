#include "game/location/stations/upgrade_tooltip.h"

#include "engine/object/world.h"
#include "engine/text/text_renderer.h"
#include "game/core/coroutine_manager.h"
#include "game/data/config/texts/language.h"
#include "game/ui/overlay_message.h"
#include "game/ui/transform_toggle.h"

namespace {

constexpr double TooSoon = 0.1;  // seconds

}  // namespace

void UpgradeTooltip::Layout(Describe<UpgradeTooltip> d) {
    d.Field("TipPositionToggle", &UpgradeTooltip::tipPositionToggle)
        .Field("TitleLabel", &UpgradeTooltip::titleLabel)
        .Field("SubTitleLabel", &UpgradeTooltip::subTitleLabel)
        .Field("DurationLabel", &UpgradeTooltip::durationLabel);
}

double UpgradeTooltip::timeSinceHidden() const { return world().Frame().RealNow - timeHidden; }

bool UpgradeTooltip::OpensOnTap(bool isSameOwner, std::function<void()> tapAgain) {
    if (isSameOwner && timeSinceHidden() < TooSoon) return false;
    if (!IsShowing()) return true;
    Hide();
    if (!isSameOwner && !IsShowing()) CoroutineManager::DoNextFrame(std::move(tapAgain));
    return false;
}

void UpgradeTooltip::MoveTo(const TooltipAnchor& anchor, const TooltipAnchor::Offsets& offsets) {
    anchor.RefreshToggle(*tipPositionToggle);
    anchor.Place(object(), offsets);
}

void UpgradeTooltip::SayLocked() {
    overlayMessage()->Show(Language::Lookup("plot-locked", "Unlock table before upgrading"));
}

void UpgradeTooltip::Show() { TooltipAnchor::Open(*Root()); }

void UpgradeTooltip::Hide() {
    if (TutorialIgnoreHide) return;
    timeHidden = world().Frame().RealNow;
    Root()->SetActive(false);
}

void UpgradeTooltip::ShowDuration(double seconds) {
    long milliseconds = std::lround(seconds * 1000), tenths = (milliseconds + 50) / 100;
    durationLabel->SetText(std::to_string(tenths / 10) + "." + std::to_string(tenths % 10));
}
