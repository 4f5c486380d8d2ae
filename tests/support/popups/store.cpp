#include "engine/draw/sprite.h"
#include "game/store/popup_confirm_purchase.h"
#include "game/store/popup_not_enough_currency.h"
#include "tests/support/popup_samples.h"

namespace {

void ConfirmPurchase() {
    PopupConfirmPurchase::Instance()->Confirm(
        250, "Double Profit", "All sales pay twice as much for an hour.", FindSprite("Icon-Gem"), [] {});
}

const PopupSamples samples = {
    {"PopupConfirmPurchase", ConfirmPurchase},
    {"PopupNotEnoughCurrency", [] { PopupNotEnoughCurrency::Instance()->ShowForCurrency("Gems"); }},
};

}  // namespace
