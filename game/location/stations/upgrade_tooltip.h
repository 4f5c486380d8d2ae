#pragma once

#include "game/location/stations/world_tooltip.h"

class TextRenderer;

// What the tooltips of open stations and plots have in common: one closes at the next tap on its owner, and
// moves at a tap on another.
class UpgradeTooltip : public WorldTooltip {
public:
    static void Layout(Describe<UpgradeTooltip> d);

    double timeSinceHidden() const;

    void Hide() override;

protected:
    // Whether a tap opens it now. One that is open closes, and is tapped again a frame later for another
    // owner.
    bool OpensOnTap(bool isSameOwner, std::function<void()> tapAgain);
    static void SayLocked();
    void ShowDuration(double seconds);

    Ref<TextRenderer> titleLabel, subTitleLabel, durationLabel;

private:
    double timeHidden = 0;  // in real seconds since the start
};
