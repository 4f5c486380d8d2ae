#include "game/store/selling.h"

#include "game/app/analytics_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/ui/overlay_message.h"

void ShowPaying(bool isPaying, Object& button, Object& spinner) {
    button.SetActive(!isPaying);
    spinner.SetActive(isPaying);
}

void ShowPurchaseError() {
    GameAccess::overlayMessage()->Show(
        Language::Lookup("purchase-error-2", "There was a problem with your purchase."));
}

std::string TooFewGems() { return Language::Lookup("not-enough-gems", "Not enough gems!"); }

bool ChargeGems(int price, const std::string& refusal) {
    if (GameAccess::gameState()->DeductGems(price)) return true;
    GameAccess::overlayMessage()->Show(refusal);
    return false;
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
