/*
 * Lets a tester choose how a payment goes and hands that answer to the callback given to Ask. Each
 * button runs Answer with its own fixed value, while any other closing answers through OnHide.
 */
#include "game/store/popup_test_sheet.h"

#include "game/store/iap_manager.h"
#include "game/store/purchased_goods.h"
#include "game/ui/ui_label.h"

void PopupTestSheet::Layout(Describe<PopupTestSheet> d) {
    using P = PopupTestSheet;
    d.Field("ProductLabel", &P::ProductLabel)
        .Field("PriceLabel", &P::PriceLabel)
        .Action("Pay", &P::Answer<SheetAnswer::Paid>)
        .Action("PayLater", &P::Answer<SheetAnswer::PaidLater>)
        .Action("LoseBeforePaying", &P::Answer<SheetAnswer::LostBeforePaying>)
        .Action("LoseAfterPaying", &P::Answer<SheetAnswer::LostAfterPaying>);
}

void PopupTestSheet::Ask(const std::string& productId, std::function<void(SheetAnswer)> answer) {
    callback = std::move(answer);
    Show();
    std::string name = PurchasedGoods(productId).Name();
    // A product without a name is shown by its id.
    ProductLabel->SetText(name.empty() ? productId : name);
    PriceLabel->SetText(IAPManager::LocalizedPriceFor(productId, 0));
}

template <SheetAnswer given>
void PopupTestSheet::Answer() {
    // The callback is taken out before it is called, so the Hide below finds none left and adds no
    // refusal.
    if (auto answer = std::exchange(callback, nullptr)) answer(given);
    Hide();
}

void PopupTestSheet::OnHide() {
    // A callback still here means that no button was pressed.
    if (auto answer = std::exchange(callback, nullptr)) answer(SheetAnswer::Refused);
}
