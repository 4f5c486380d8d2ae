#pragma once

#include "game/ui/popups/base_popup.h"

class ConsumableBoostState;
class Image;
class UILabel;
struct Sprite;

// Asks before gems are spent. What happens then is the caller's business.
class PopupConfirmPurchase : public BasePopup<PopupConfirmPurchase> {
public:
    static void Layout(Describe<PopupConfirmPurchase> d);

    Ref<UILabel> PurchaseTitle, PurchaseCost, ItemDescription;
    Ref<Image> PurchaseIcon;
    Ref<Object> PurchaseButton;
    std::function<void()> CallbackIfPurchaseConfirmed;

    // A boost that already reaches beyond the end of the event is refused.
    void Confirm(int gemCost, const std::string& title, const std::string& description, const Sprite* icon,
                 std::function<void()> confirmCallback, Ptr<const ConsumableBoostState> boostState = nullptr);
    void ConfirmPurchase();
};
