/*
 * Keeps the tag up to date on events instead of in every frame. Start ties RefreshBoostHUD to
 * changes of boosts, inventory and location and calls it once itself. That method asks Figure what
 * to show, compares it with the figure shown last, and animates the tag only if they differ.
 */
#include "game/boosts/hud_active_boost.h"

#include "engine/motion/tween.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/boosts/popup_boost_details.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/state/consumable_boost_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/inventory_query.h"
#include "game/store/popup_store.h"
#include "game/ui/ui_label.h"

void HudActiveBoost::Layout(Describe<HudActiveBoost> d) {
    d.Field("HUDBoostRoot", &HudActiveBoost::HUDBoostRoot)
        .Field("BoostLabel", &HudActiveBoost::BoostLabel)
        .Action("Clicked", &HudActiveBoost::Clicked);
}

void HudActiveBoost::Start() {
    auto refresh = [this](auto&&...) { RefreshBoostHUD(); };
    GameEvents::OnConsumableBoostStateChanged.Add(this, refresh);
    GameEvents::OnInventoryChanged.Add(this, refresh);
    GameEvents::OnLocationChanged.Add(this, refresh);
    RefreshBoostHUD();
}

// Nothing hides the tag, while an empty text shows it without a number. The multipliers are added:
// a boost of 3 with the permanent one gives "5x", the permanent one alone "2x".
std::optional<std::string> HudActiveBoost::Figure() {
    auto boost = ConsumableBoostManager::ActiveProfitBoost();
    bool hasPermanent = gameState()->HasPurchasedPermanentProfitMult;
    if (boost || hasPermanent)
        return std::to_string(
                   RoundToWhole((boost ? boost->Setting()->Multiplier : 0) + (hasPermanent ? 2 : 0))) +
               "x";
    if (InventoryQuery::HeldBoosts().empty()) return {};
    return "";
}

void HudActiveBoost::RefreshBoostHUD() {
    auto figure = Figure();
    // Stores the new figure while comparing the old one. As shown starts out as nothing, a first
    // call without anything to show leaves the tag alone.
    if (std::exchange(shown, figure) == figure) return;
    // A tween left from the last change would otherwise work on the same scale as the new one.
    StopTweens(*HUDBoostRoot);
    // Each animation starts from the opposite end: at 0 if the tag is to appear, at 1 if it is to
    // go. A change from "2x" to "5x" thus makes it grow anew.
    HUDBoostRoot->SetLocalScale(Vec2{1, figure ? 0.f : 1.f});
    if (!figure) {
        StartTween(ScaleYTo(*HUDBoostRoot, 0), 0.5f, Ease(EaseType::InElastic, 1, 0.5f));
        return;
    }
    HUDBoostRoot->SetActive(true);
    BoostLabel->object().SetActive(!figure->empty());
    BoostLabel->SetText(*figure);
    StartTween(ScaleYTo(*HUDBoostRoot, 1), 1, Ease(EaseType::OutElastic, 1, 0.5f));
}

void HudActiveBoost::Clicked() {
    PopupStore::HideIfVisible();
    PopupBoostDetails::Instance()->Show();
}
