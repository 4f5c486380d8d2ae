#include "game/store/selling.h"

#include "game/app/analytics_manager.h"
#include "game/data/config/language.h"
#include "game/ui/overlay_message.h"

void ShowPaying(bool isPaying, Object& button, Object& spinner) {
    button.SetActive(!isPaying);
    spinner.SetActive(isPaying);
}

void ShowPurchaseError() {
    GameAccess::overlayMessage()->Show(
        Language::Lookup("purchase-error-2", "There was a problem with your purchase."));
}

void ShowTooFewGems() {
    GameAccess::overlayMessage()->Show(Language::Lookup("not-enough-gems", "Not enough gems!"));
}

void ReportCrateSold(const char* event, const std::string& key, int gems, const LootDropController& loot) {
    AnalyticsManager::NewStatCall(event)
        .Add("source", key)
        .Add("ui_context", "StoreListItem")
        .AddGemSpend(gems)
        .AddLootDrops(loot)
        .Send();
}
