/*
 * Plays a store by queuing reports, which the game takes one at a time from NextReport. Buy has
 * the game ask how the payment shall go, and Answer turns the choice into a payment on file, a
 * failure report or both. A payment stays open until Confirm, which drops consumables and keeps
 * the rest for Restore. Start comes first, as it provides the callback, the products and the
 * payments.
 */
#include "services/local/local_purchases.h"

#include "engine/clock.h"
#include "engine/data/dynamic_value.h"
#include "engine/data/record.h"
#include "engine/log.h"
#include "services/hash.h"

namespace {

// Documents within documents, as stores write them.
std::string ReceiptFor(const StorePurchase& purchase) {
    // Each inner document is put in as text, so a reader has to parse three times: the receipt,
    // its Payload, and the json in that.
    DynamicValue order, payload, receipt;
    order["orderId"] = purchase.TransactionId;
    order["productId"] = purchase.ProductId;
    payload["json"] = ToJson(order);
    payload["signature"] = "";
    receipt["Payload"] = ToJson(payload);
    return ToJson(receipt);
}

}  // namespace

void LocalPurchases::Start(Setup given) {
    setup = std::move(given);
    products.clear();
    payments.clear();
    reports.clear();
    if (!IsOnline()) return reports.push_back({StoreReport::StartFailed, {}, "PurchasingUnavailable"});
    Fetch(setup.Products);
    ReadPayments();
    reports.push_back({StoreReport::Started});
}

bool LocalPurchases::IsOnline() const { return device.NetworkReachability() != Reachability::NotReachable; }

// What can't be read is set aside, since the next payment would overwrite it.
void LocalPurchases::ReadPayments() {
    auto text = files.Read(File);
    // No file just means no payments yet, and the list stays empty.
    if (!text || FromJson(*text, payments)) return;
    payments.clear();
    LogError("LocalPurchases: the payments can't be read");
    files.Write(std::string(File) + ".unreadable", *text);
}

bool LocalPurchases::WritePayments() const { return files.Write(File, ToJson(payments)); }

void LocalPurchases::Fetch(const std::vector<ProductDefinition>& more) {
    if (!IsOnline()) return reports.push_back({StoreReport::FetchFailed, {}, "PurchasingUnavailable"});
    // Adding to the end of a deque moves no element, so pointers from Find stay good until the
    // next Start.
    for (const ProductDefinition& definition : more) products.push_back({definition});
}

const StoreProduct* LocalPurchases::Find(std::string_view productId) const {
    for (const StoreProduct& product : products)
        if (product.Definition.Id == productId) return &product;
    return nullptr;
}

// The pointer holds only until a payment is added or removed, since either may move the others.
LocalPurchases::Payment* LocalPurchases::FindOpenPayment(std::string_view productId) {
    for (Payment& payment : payments)
        if (!payment.IsConfirmed && payment.Purchase.ProductId == productId) return &payment;
    return nullptr;
}

// What may be had only once must not be paid for twice, so nothing is sold again before its last payment has
// been settled. That one is told of again: by now the game may be able to honour it.
void LocalPurchases::Buy(const std::string& productId, double listPriceUSD) {
    StorePurchase order{productId, "USD", listPriceUSD};
    const StoreProduct* product = Find(productId);
    if (product) order.Type = product->Definition.Type;
    if (Payment* open = FindOpenPayment(productId)) {
        // NextReport will tell of it again, though not before it is due.
        open->IsTold = false;
        return reports.push_back({StoreReport::Failed, order, "ExistingPurchasePending"});
    }
    // The order is captured by copy, because the answer may come after Buy has returned.
    auto answer = [this, order](SheetAnswer given) { Answer(order, given); };
    // The game is asked only if the product is known and the network is there; if it can't ask,
    // the purchase fails in the same way.
    if (!product || !IsOnline() || !setup.AskInGame(productId, answer))
        reports.push_back({StoreReport::Failed, order, "ProductUnavailable"});
}

void LocalPurchases::Answer(const StorePurchase& order, SheetAnswer answer) {
    auto fail = [&](const char* reason) { reports.push_back({StoreReport::Failed, order, reason}); };
    switch (answer) {
        case SheetAnswer::Paid:
            if (!Take(order, 0)) fail("PaymentDeclined");
            return;
        case SheetAnswer::Refused:
            return fail("UserCancelled");
        case SheetAnswer::PaidLater:
            if (!Take(order, LaterAfter)) return fail("PaymentDeclined");
            return reports.push_back({StoreReport::Postponed, order});
        case SheetAnswer::LostAfterPaying:
            // The payment is kept although the game hears of a lost connection; it is told as Paid
            // five seconds later. If it can't be written, only the failure is heard.
            Take(order, ReconnectsAfter);
            [[fallthrough]];
        case SheetAnswer::LostBeforePaying:
            fail("ConnectionLost");
    }
}

// No money is taken that can't be written down.
bool LocalPurchases::Take(StorePurchase order, double delay) {
    order.TransactionId = NewGuid();
    order.Receipt = ReceiptFor(order);
    // A delay of 30 at time 1000 makes it due at 1030; without a delay, Due is 0 and the next call
    // of NextReport tells of it.
    payments.push_back({std::move(order), delay > 0 ? Clock::UnixSeconds() + delay : 0});
    if (WritePayments()) return true;
    // Memory must match the file, or a payment reported as declined would still be told as Paid.
    payments.pop_back();
    return false;
}

void LocalPurchases::Confirm(const std::string& transactionId) {
    for (Payment& payment : payments)
        if (payment.Purchase.TransactionId == transactionId) payment.IsConfirmed = true;
    // Everything but consumables stays on file once confirmed, so that it can be reported as owned
    // later.
    std::erase_if(payments, [](const Payment& payment) {
        return payment.IsConfirmed && payment.Purchase.Type == ProductType::Consumable;
    });
    WritePayments();
}

void LocalPurchases::Restore() {
    for (const Payment& payment : payments)
        if (payment.IsConfirmed) reports.push_back({StoreReport::Owned, payment.Purchase});
    reports.push_back({StoreReport::Restored});
}

// Nothing takes longer than `LaterAfter`: what seems to was paid for while the date was wrong.
std::optional<StoreReport> LocalPurchases::NextReport() {
    for (Payment& payment : payments) {
        double wait = payment.Due - Clock::UnixSeconds();
        // With a payment due at 1030, the wait at 1010 is 20 and it is passed over; at 900 it
        // would be 130, more than 30, so it is told at once.
        if (payment.IsTold || (wait > 0 && wait <= LaterAfter)) continue;
        // Other confirmed kinds are told of only by Restore. IsTold isn't saved, so after each
        // Start open payments are told again as Paid and confirmed non-consumables as Owned.
        if (payment.IsConfirmed && payment.Purchase.Type != ProductType::NonConsumable) continue;
        payment.IsTold = true;
        reports.push_back({payment.IsConfirmed ? StoreReport::Owned : StoreReport::Paid, payment.Purchase});
    }
    if (reports.empty()) return {};
    StoreReport report = std::move(reports.front());
    reports.pop_front();
    return report;
}
