#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

enum class ProductType { Consumable, NonConsumable, Subscription };

// Something that the game sells.
struct ProductDefinition {
    std::string Id;
    ProductType Type = ProductType::Consumable;
};

// The same, as the store knows it.
struct StoreProduct {
    ProductDefinition Definition;
    bool IsAvailable = true;
    std::string PriceText;  // in the player's currency; empty when the store names none
};

// A purchase as the store tells of it.
struct StorePurchase {
    std::string ProductId;
    std::string CurrencyCode;
    double LocalPrice = 0;
    std::string TransactionId;
    std::string Receipt;  // JSON, with the store's own document as a text in "Payload"
    ProductType Type = ProductType::Consumable;

    static void Fields(auto& f) {
        using S = StorePurchase;
        f("product", &S::ProductId)("currency", &S::CurrencyCode)("price", &S::LocalPrice);
        f("transaction", &S::TransactionId)("receipt", &S::Receipt)("type", &S::Type);
    }
};

// Something that has happened at the store. A sheet is answered by Paid, Failed or Postponed. Owned is what
// was bought for good, and confirmed by this game or one before it.
struct StoreReport {
    enum Kind { Started, StartFailed, FetchFailed, Paid, Owned, Failed, Postponed, Restored };
    Kind What;
    StorePurchase Purchase;  // of Failed and Postponed, only the product
    std::string Reason;      // of the failures
};

// The ways in which a payment can go.
enum class SheetAnswer { Paid, Refused, PaidLater, LostBeforePaying, LostAfterPaying };

// The store that takes the player's money. It keeps each payment before it tells of it, and tells again at
// every start until the game has confirmed it; of what was bought for good it tells at every start. It calls
// nobody back: its reports wait until they are fetched.
class PurchaseService {
public:
    struct Setup {
        std::vector<ProductDefinition> Products;
        // For a store without a sheet of its own: asks in the game's window how the payment shall go. False
        // when it can't.
        std::function<bool(const std::string& productId, std::function<void(SheetAnswer)>)> AskInGame;
    };

    virtual ~PurchaseService() = default;

    virtual void Start(Setup setup) = 0;
    virtual void Fetch(const std::vector<ProductDefinition>& more) = 0;
    virtual const StoreProduct* Find(std::string_view productId) const = 0;

    // Opens the sheet. The list price is for a store that has no prices of its own.
    virtual void Buy(const std::string& productId, double listPriceUSD) = 0;
    // Until the last payment for a product is confirmed, the store doesn't sell it again.
    virtual bool IsPaymentOpen(std::string_view productId) = 0;
    // The player has what he paid for, for good.
    virtual void Confirm(const std::string& transactionId) = 0;
    // Tells again of all that was bought to be kept.
    virtual void Restore() = 0;

    // The oldest that hasn't been fetched.
    virtual std::optional<StoreReport> NextReport() = 0;
};
