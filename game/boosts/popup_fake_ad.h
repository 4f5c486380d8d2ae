#pragma once

#include "game/ui/popups/base_popup.h"

class UILabel;

// Stands in for a video that pays the player: closing it is having watched it.
class PopupFakeAd : public BasePopup<PopupFakeAd> {
public:
    static void Layout(Describe<PopupFakeAd> d);

    std::function<void()> Callback;
    std::vector<Ref<UILabel>> Labels;

    void ShowWithCallback(std::function<void()> callback);
    void UpdateLabels(const std::string& text);
    void OnHide() override;
};
