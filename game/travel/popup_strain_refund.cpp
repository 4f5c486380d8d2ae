#include "game/travel/popup_strain_refund.h"

#include "game/app/analytics_manager.h"
#include "game/core/asset_manager.h"
#include "game/data/state/game_state.h"
#include "game/ui/hud_controller.h"
#include "game/ui/smooth_move_controller.h"
#include "game/ui/ui_label.h"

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
    if (std::exchange(gameState()->HasBeenRefundedStrains, true)) return;
    gameState()->AddGems(GemCount, false);
    auto icons = SmoothMoveController::Instance();
    if (auto hud = HUDController::Instance(); hud && icons)
        icons->DropElement("Simple-Sprite", "", {}, hud->GemsDooberTarget,
                           assetManager()->FindSprite("Icon-Gem"), 5);
    AnalyticsManager::NewStatCall("strain_convert").AddGemEarn(GemCount).Send();
}
