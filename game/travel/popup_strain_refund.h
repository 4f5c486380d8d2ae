#pragma once

#include "game/ui/popups/base_popup.h"

class UILabel;

// Pays the gems that old games get for their strain cards, once.
class PopupStrainRefund : public BasePopup<PopupStrainRefund> {
public:
    static void Layout(Describe<PopupStrainRefund> d);

    Ref<UILabel> GemLabel;
    int GemCount = 0;

    void ShowStrainRefund(int gemCount);
    void CollectClicked();
};
