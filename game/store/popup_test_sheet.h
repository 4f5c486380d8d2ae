#pragma once

#include "game/ui/popups/base_popup.h"
#include "services/purchase_service.h"

class UILabel;

// Stands in for the sheet on which a store takes the player's money: one button for each way that a payment
// can go. Closing it is refusing.
class PopupTestSheet : public BasePopup<PopupTestSheet> {
public:
    static void Layout(Describe<PopupTestSheet> d);

    Ref<UILabel> ProductLabel, PriceLabel;

    void Ask(const std::string& productId, std::function<void(SheetAnswer)> answer);
    void OnHide() override;

private:
    template <SheetAnswer given>
    void Answer();

    std::function<void(SheetAnswer)> callback;
};
