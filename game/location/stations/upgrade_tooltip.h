#pragma once

#include "game/core/base_component.h"
#include "game/location/stations/tooltip_anchor.h"

class TextRenderer;
class TransformToggle;

// What the tooltips of stations and plots have in common: one opens beside what was tapped, closes at the
// next tap there, and moves at a tap on another. Its first child is all that shows of it.
class UpgradeTooltip : public BaseComponent {
public:
    static void Layout(Describe<UpgradeTooltip> d);

    bool TutorialIgnoreHide = false;  // while the tutorial speaks of it

    Ref<Object> Root() const { return object().Child(0); }
    bool IsShowing() const { return Root()->ActiveInTree(); }
    double timeSinceHidden() const;

    void Show();
    virtual void Hide();

protected:
    // Whether a tap opens it now. One that is open closes, and is tapped again a frame later for another
    // owner.
    bool OpensOnTap(bool isSameOwner, std::function<void()> tapAgain);
    void MoveTo(const TooltipAnchor& anchor, const TooltipAnchor::Offsets& offsets);
    static void SayLocked();
    void ShowDuration(double seconds);

    Ref<TextRenderer> titleLabel, subTitleLabel, durationLabel;

private:
    Ref<TransformToggle> tipPositionToggle;
    double timeHidden = 0;  // in real seconds since the start
};
