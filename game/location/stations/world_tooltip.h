#pragma once

#include "game/core/base_component.h"
#include "game/location/stations/tooltip_anchor.h"

class TransformToggle;

// What opens beside a station or plot that was tapped. Its first child is all that shows of it.
class WorldTooltip : public BaseComponent {
public:
    static void Layout(Describe<WorldTooltip> d);

    bool TutorialIgnoreHide = false;  // while the tutorial speaks of it

    Ref<Object> Root() const { return object().Child(0); }
    bool IsShowing() const { return Root()->ActiveInTree(); }

    // Whether the hand that taps now has opened it, and only taps on.
    bool IsOfThisHand() const;
    // Whether the next tap on its owner closes it.
    bool MayClose() const;
    // Whether a tap beside it does. While it opens, that means a button that is still on its way.
    bool ClosesBesideIt() const;

    void Show();
    virtual void Hide();

protected:
    void MoveTo(const TooltipAnchor& anchor, const TooltipAnchor::Offsets& offsets);

    Ref<TransformToggle> tipPositionToggle;

private:
    double shown = 0;  // in the time of Looks
};
