#include "game/components.h"
#include "game/store/iap_manager.h"
#include "game/store/popup_confirm_purchase.h"
#include "game/store/popup_not_enough_currency.h"
#include "game/store/popup_purchase_list_item.h"
#include "game/store/popup_purchase_summary.h"
#include "game/store/popup_test_sheet.h"

void RegisterStoreComponents() {
    RegisterComponent<PopupConfirmPurchase>();
    RegisterComponent<PopupNotEnoughCurrency>();
    RegisterComponent<IAPManager>();
    RegisterComponent<PopupPurchaseListItem>();
    RegisterComponent<PopupPurchaseSummary>();
    RegisterComponent<PopupTestSheet>();
}
