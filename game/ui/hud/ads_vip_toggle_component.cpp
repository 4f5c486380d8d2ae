/*
 * Sets the look on being enabled and again whenever the VIP subscription changes; without a game
 * state the look stays as it was.
 */
#include "game/ui/hud/ads_vip_toggle_component.h"

#include "game/core/game_events.h"
#include "game/data/state/game_state.h"
#include "game/data/state/vip_state.h"
#include "game/ui/transform_toggle.h"

void AdsVIPToggleComponent::Wake() {
    GameEvents::OnVIPSubscriptionChanged.Add(this, &AdsVIPToggleComponent::Refresh);
}

void AdsVIPToggleComponent::Refresh() {
    if (auto game = gameState()) Get<TransformToggle>()->Show(game->vipState().AdsFree() ? "VIP" : "Ads");
}
