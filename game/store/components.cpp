#include "game/components.h"
#include "game/store/popup_confirm_purchase.h"
#include "game/store/popup_not_enough_currency.h"

void RegisterStoreComponents() {
    RegisterComponent<PopupConfirmPurchase>();
    RegisterComponent<PopupNotEnoughCurrency>();
}
