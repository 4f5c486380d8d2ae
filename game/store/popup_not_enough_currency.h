#pragma once

#include "game/ui/popups/base_popup.h"

class Image;
class UILabel;

// Tells that there is too little of a currency, and shows the way to the store.
class PopupNotEnoughCurrency : public BasePopup<PopupNotEnoughCurrency> {
public:
    static void Layout(Describe<PopupNotEnoughCurrency> d);

    std::string CurrencyType;  // the one shown last, in lower case
    Ref<Image> CurrencyIcon;
    Ref<UILabel> DescriptionLabel;

    void ShowForCurrency(const std::string& currency);
    void OpenStore();
};
