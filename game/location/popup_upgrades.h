#pragma once

#include "game/ui/popups/base_popup.h"

class PopupUpgradesList;
class ScrollView;
class TransformToggle;

// What can still be bought for the current location.
class PopupUpgrades : public BasePopup<PopupUpgrades> {
public:
    static void Layout(Describe<PopupUpgrades> d);

    bool TutorialIgnoreHide = false;  // while the tutorial points into it

    void Show() override;
    void Hide() override;
    void Refresh();

private:
    Ref<PopupUpgradesList> _upgradesList;
    Ref<TransformToggle> ListToggle;  // "List", or "Completed"
    Ref<ScrollView> scrollArea;
};
