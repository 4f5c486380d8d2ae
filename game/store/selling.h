#pragma once

#include "game/store/iap_manager.h"
#include "game/ui/paying.h"

class LootDropController;
struct IAPPurchaseInfo;

// What all that is sold in the store does alike.

// Starts the payment. The seller, if it is still there by then, hears how it went in its
// On_IAP_Purchase_Success or On_IAP_Purchase_Fail, unless it names others.
template <class Seller>
void SellForMoney(Seller& seller, const std::string& productId,
                  void (Seller::*onSuccess)(const IAPPurchaseInfo&) = &Seller::On_IAP_Purchase_Success,
                  void (Seller::*onFail)() = &Seller::On_IAP_Purchase_Fail) {
    IAPManager::Instance()->BuyProductID(
        productId,
        [seller = Ref(&seller), onSuccess](const IAPPurchaseInfo& purchase) {
            if (seller) std::invoke(onSuccess, *seller, purchase);
        },
        [seller = Ref(&seller), onFail] {
            if (seller) std::invoke(onFail, *seller);
        });
}

void ShowPurchaseError();

void ReportCrateSold(const char* event, const std::string& key, int gems, const LootDropController& loot,
                     const char* screen = "StoreListItem");
