#pragma once

#include <deque>
#include <string_view>

#include "services/device.h"
#include "services/purchase_service.h"

// Stands in for a store. It sells whatever the game lists, takes no money, and lets a tester choose how each
// payment goes. Payments lie in a file of its own, which outlasts the saved game.
class LocalPurchases : public PurchaseService {
public:
    static constexpr const char* File = "purchases.json";
    // Seconds until a payment is told of that came later, or while the connection was lost.
    static constexpr double LaterAfter = 30, ReconnectsAfter = 5;

    LocalPurchases(const DataFiles& files, const Device& device) : files(files), device(device) {}

    void Start(Setup setup) override;
    void Fetch(const std::vector<ProductDefinition>& more) override;
    const StoreProduct* Find(std::string_view productId) const override;
    void Buy(const std::string& productId, double listPriceUSD) override;
    bool IsPaymentOpen(std::string_view productId) override { return FindOpenPayment(productId); }
    void Confirm(const std::string& transactionId) override;
    void Restore() override;
    std::optional<StoreReport> NextReport() override;

private:
    struct Payment {
        StorePurchase Purchase;
        double Due = 0;  // by the device's date
        bool IsConfirmed = false;
        bool IsTold = false;  // since the start

        static void Fields(auto& f) {
            f("purchase", &Payment::Purchase)("due", &Payment::Due)("confirmed", &Payment::IsConfirmed);
        }
    };

    bool IsOnline() const;
    void ReadPayments();
    bool WritePayments() const;
    Payment* FindOpenPayment(std::string_view productId);
    void Answer(const StorePurchase& order, SheetAnswer answer);
    bool Take(StorePurchase order, double delay);

    const DataFiles& files;
    const Device& device;
    Setup setup;
    std::deque<StoreProduct> products;
    std::vector<Payment> payments;  // unconfirmed, or bought to be kept
    std::deque<StoreReport> reports;
};
