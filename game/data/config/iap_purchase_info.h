#pragma once

#include <string>

#include "engine/data/dynamic_value.h"
#include "game/core/game_access.h"
#include "services/purchase_service.h"

// A finished purchase, as the game books and reports it.
struct IAPPurchaseInfo : GameAccess {
    StorePurchase product;
    int GemsCredited = 0;  // by a pack of gems, with the sale or bonus that it had
    bool IsOwned = false;  // paid for in a game before this one, which counted the revenue

    static IAPPurchaseInfo FromPurchaseEvent(StorePurchase purchase, bool isOwned = false);

    const std::string& productID() const { return product.ProductId; }
    // As configured, in cents.
    double priceUSD() const;
    const std::string& localCurrencyCode() const { return product.CurrencyCode; }
    double localCurrencyPrice() const { return product.LocalPrice; }
    const std::string& transactionId() const { return product.TransactionId; }
    const std::string& androidOrderId() const { return product.TransactionId; }
    const std::string& iOSTransactionId() const { return product.TransactionId; }
    std::string iOSReceiptBase64() const { return androidReceiptDictionary()["Payload"].Text(); }

    // Empty when the receipt can't be read.
    DynamicValue androidReceiptDictionary() const;
    DynamicValue androidPayloadDictionary() const;
    std::string androidSignature() const { return androidPayloadDictionary()["signature"].Text(); }
    std::string androidOrderJson() const { return androidPayloadDictionary()["json"].Text(); }
};
