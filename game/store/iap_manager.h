#pragma once

#include "engine/routine/routine.h"
#include "game/app/analytic_event_data.h"
#include "game/core/base_game_manager.h"

class PurchasedGoods;
struct IAPPurchaseInfo;
struct ProductDefinition;
struct StoreProduct;
struct StoreReport;

// The way to the platform's store, where things cost real money. What is paid for arrives exactly once: the
// store tells of a payment until it is confirmed, and it is confirmed only when the saved game on disk holds
// both the goods and the payment's id.
class IAPManager : public BaseGameManager<IAPManager> {
public:
    using Success = std::function<void(const IAPPurchaseInfo&)>;
    using Failure = std::function<void()>;

    // The callbacks replace those of the purchase before, and hear only of this product. A payment that
    // comes late still calls the first, so they may outlive whoever gave them.
    void BuyProductID(const std::string& productId, Success successCallBack, Failure failCallBack);
    void RestorePurchases();
    // For the product that was asked for last. Until it has been settled, that isn't sold again.
    bool IsPaymentOpen() const;

    bool IsInitialized() const { return isInitialized; }
    Ptr<const StoreProduct> FindIAPProduct(std::string_view productID) const;
    Ptr<const StoreProduct> GetSubscriptionProduct(std::string_view IAPId) const {
        return FindIAPProduct(IAPId);
    }
    // What the player reads on the button.
    static std::string LocalizedPriceFor(std::string_view productId, double defaultPriceUSD);
    // "$1,499.99"
    static std::string PriceInDollars(double price);
    static std::vector<ProductDefinition> ProductDefinitionsFromGameConfig();

    void OnConfigReloaded() override { CheckForNewProductIds(); }
    void Update();

private:
    void InitializePurchasing();
    void CheckForNewProductIds();
    Routine BuyProductIDAsync(std::string productID);
    void Handle(const StoreReport& report);

    void ProcessPurchase(const IAPPurchaseInfo& purchase);
    bool ReadyToProcessPurchase(const IAPPurchaseInfo& purchase) const;
    Routine Wait_ProcessPurchase(IAPPurchaseInfo purchase);
    void Do_ProcessPurchase(IAPPurchaseInfo purchase);
    void Deliver(const PurchasedGoods& goods, IAPPurchaseInfo& purchase);
    // A payment that the game knew already brings no revenue.
    Routine ConfirmOnceSaved(IAPPurchaseInfo purchase, std::optional<AnalyticProperties> revenue);
    void Refuse(const IAPPurchaseInfo& purchase, const std::string& reason, const std::string& message = "");

    void Trigger_PurchaseSuccess(const IAPPurchaseInfo& purchase);
    void Trigger_PurchaseFailed(const std::string& productId);

    bool hasAskedToStart = false, isInitialized = false;
    std::string requestedProductId;
    Success Purchase_Success_Callback;
    Failure Purchase_Fail_Callback;
};
