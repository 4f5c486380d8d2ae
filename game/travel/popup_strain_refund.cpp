/*
 * Shows a sum of gems and, when it is collected, adds it to the saved game, with a flight of icons
 * and a stat call.
 */
#include "game/travel/popup_strain_refund.h"

#include "game/app/analytics_manager.h"
#include "game/data/state/game_state.h"
#include "game/ui/flying/flying_rewards.h"
#include "game/ui/ui_label.h"

namespace {

constexpr int gemsShown = 5;

}  // namespace

void PopupStrainRefund::Layout(Describe<PopupStrainRefund> d) {
    d.Field("GemLabel", &PopupStrainRefund::GemLabel)
        .Action("CollectClicked", &PopupStrainRefund::CollectClicked);
}

void PopupStrainRefund::ShowStrainRefund(int gemCount) {
    GemCount = gemCount;
    GemLabel->SetText("+" + std::to_string(gemCount));
    Show();
}

void PopupStrainRefund::CollectClicked() {
    Hide();
    // The exchange reads the old flag and sets it in one step, so a second tap only closes the
    // popup.
    if (std::exchange(gameState()->HasBeenRefundedStrains, true)) return;
    gameState()->AddGems(GemCount, false);
    FlyGems(gemsShown, {}, "");
    AnalyticsManager::NewStatCall("strain_convert").AddGemEarn(GemCount).Send();
}
