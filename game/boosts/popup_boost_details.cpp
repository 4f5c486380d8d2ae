/*
 * Fills two popups from the boost queue and the player's inventory. PopupBoostDetails redraws when
 * it is shown and, while visible, when a boost changes its state; its Refresh updates the three
 * lists first and then switches each section by a count. PopupGrowthBoostDetails reads its data in
 * OnShow.
 */
#include "game/boosts/popup_boost_details.h"

#include "game/boosts/boost_lists.h"
#include "game/boosts/consumable_boost_manager.h"
#include "game/data/config/rows/consumable_boost_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/inventory_query.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

void ShowWhether(TransformToggle& area, int boosts) { area.Show(boosts > 0 ? "Boosts" : "No Boosts"); }

}  // namespace

void PopupBoostDetails::Layout(Describe<PopupBoostDetails> d) {
    using P = PopupBoostDetails;
    d.Field("ActiveBoostsList", &P::ActiveBoostsList)
        .Field("PendingBoostsList", &P::PendingBoostsList)
        .Field("BagList", &P::BagList)
        .Field("ActiveBoostsToggle", &P::ActiveBoostsToggle)
        .Field("PendingBoostsToggle", &P::PendingBoostsToggle)
        .Field("BagToggle", &P::BagToggle)
        .Field("PermanentBoostRoot", &P::PermanentBoostRoot);
}

void PopupBoostDetails::Start() {
    // A hidden popup skips the work, since OnShow refreshes it anyway.
    GameEvents::OnConsumableBoostStateChanged.Add(this, [this](const std::string&) {
        if (IsVisible()) Refresh();
    });
}

int PopupBoostDetails::CurrentActiveBoostCount() {
    // The bool adds 0 or 1: two queued boosts and the permanent multiplier make 3, of which
    // PendingBoostCount takes 2 as waiting.
    return int(ConsumableBoostManager::Queue().size()) + gameState()->HasPurchasedPermanentProfitMult;
}

void PopupBoostDetails::Refresh() {
    ActiveBoostsList->Refresh();
    PendingBoostsList->Refresh();
    BagList->Refresh();
    PermanentBoostRoot->SetActive(gameState()->HasPurchasedPermanentProfitMult);
    // The permanent multiplier counts here, so this section shows "Boosts" even with an empty
    // queue. The two sections below go by what their lists hold after the refresh above.
    ShowWhether(*ActiveBoostsToggle, CurrentActiveBoostCount());
    ShowWhether(*PendingBoostsToggle, PendingBoostsList->ActiveDisplayItemCount());
    ShowWhether(*BagToggle, BagList->ActiveDisplayItemCount());
}

void PopupGrowthBoostDetails::Layout(Describe<PopupGrowthBoostDetails> d) {
    using P = PopupGrowthBoostDetails;
    d.Field("ActiveBoostsList", &P::ActiveBoostsList)
        .Field("BoostStoreBadgeRoot", &P::BoostStoreBadgeRoot)
        .Field("BoostStoreBadgeLabel", &P::BoostStoreBadgeLabel)
        .Field("ContainerWithActiveBoosts", &P::ContainerWithActiveBoosts)
        .Field("ContainerNoBoostsActive", &P::ContainerNoBoostsActive);
}

void PopupGrowthBoostDetails::OnShow() {
    ActiveBoostsList->Refresh();
    int held = InventoryQuery::CountBoostsByType(ConsumableBoostType::GrowthMultiplier);
    BoostStoreBadgeRoot->SetActive(held > 0);
    BoostStoreBadgeLabel->SetText(std::to_string(held));
    // The queue alone decides which of the two containers is on, and the other is off.
    bool hasBoosts = !ConsumableBoostManager::Queue().empty();
    ContainerWithActiveBoosts->SetActive(hasBoosts);
    ContainerNoBoostsActive->SetActive(!hasBoosts);
}
