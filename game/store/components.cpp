#include "game/components.h"
#include "game/store/free_crates.h"
#include "game/store/iap_manager.h"
#include "game/store/popup_chest_info.h"
#include "game/store/popup_confirm_purchase.h"
#include "game/store/popup_lazy_purchase.h"
#include "game/store/popup_not_enough_currency.h"
#include "game/store/popup_purchase_list_item.h"
#include "game/store/popup_purchase_summary.h"
#include "game/store/popup_rarity_odds.h"
#include "game/store/popup_test_sheet.h"

void RegisterStoreComponents() {
    RegisterComponent<PopupConfirmPurchase>();
    RegisterComponent<PopupNotEnoughCurrency>();
    RegisterComponent<IAPManager>();
    RegisterComponent<PopupPurchaseListItem>();
    RegisterComponent<PopupPurchaseSummary>();
    RegisterComponent<PopupTestSheet>();
    RegisterComponent<FreeCrateUIController>();
    RegisterComponent<FreeEventCrateUIController>();
    RegisterComponent<LazyPurchaseStoreButton>();
    RegisterComponent<PopupChestDropItemUI>();
    RegisterComponent<PopupChestInfo>();
    RegisterComponent<PopupLazyPurchase>();
    RegisterComponent<PopupRarityOdds>();
}
