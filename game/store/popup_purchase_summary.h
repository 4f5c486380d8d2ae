#pragma once

#include "game/ui/base_popup.h"

// Hands over what the player has bought. The counters leave out what still lies in it.
class PopupPurchaseSummary : public BasePopup<PopupPurchaseSummary> {
public:
    int TotalGemsPending = 0, TotalTokinsPending = 0;
};
