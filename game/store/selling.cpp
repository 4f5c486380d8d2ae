/*
 * Two helpers shared by what the store sells: one words a failed purchase, with a milder text
 * while a payment is still open, and the other sends the statistics of a crate sold for gems along
 * with its loot.
 */
#include "game/store/selling.h"

#include "game/app/analytics_manager.h"
#include "game/data/config/texts/language.h"
#include "game/ui/overlay_message.h"

void ShowPurchaseError() {
    GameAccess::overlayMessage()->Show(
        IAPManager::Instance()->IsPaymentOpen()
            ? Language::Lookup("payment-open", "This payment is still on its way.")
            : Language::Lookup("purchase-error-2", "There was a problem with your purchase."));
}

void ReportCrateSold(const char* event, const std::string& key, int gems, const LootDropController& loot,
                     const char* screen) {
    AnalyticsManager::NewStatCall(event)
        .Add("source", key)
        .Add("ui_context", screen)
        .AddGemSpend(gems)
        .AddLootDrops(loot)
        .Send();
}
