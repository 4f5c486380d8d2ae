#pragma once

#include "game/ui/base_popup.h"

// Offers more profit for a while in return for a video.
class PopupAdBoost : public BasePopup<PopupAdBoost> {
public:
    virtual void ShowAdBoost(float seconds) = 0;
};
