#pragma once

#include "game/ui/popups/base_popup.h"

// Tells that there is no next location yet. The player is called to it once, at each location that is the
// last.
class PopupContentEnd : public BasePopup<PopupContentEnd> {
public:
    // He was told at the current location.
    static bool IsKnown();
    void OnShow() override;
};
