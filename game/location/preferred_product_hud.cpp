/*
 * Mirrors the state of the popular product in the HUD and opens its popup. A change of location
 * decides whether it shows. Update redraws the icon when the state differs from the one drawn
 * last, and moves the ring each frame.
 */
#include "game/location/preferred_product_hud.h"

#include "engine/draw/image.h"
#include "game/core/asset_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/state/game_state_query.h"
#include "game/events/event_manager.h"
#include "game/location/popup_preferred_product.h"
#include "game/ui/transform_toggle.h"

using State = PreferredProduct::State;

void PreferredProductHUD::Layout(Describe<PreferredProductHUD> d) {
    using H = PreferredProductHUD;
    d.Field("Root", &H::Root)
        .Field("ProductIcon", &H::ProductIcon)
        .Field("CircleFill", &H::CircleFill)
        .Field("HUDIcons", &H::HUDIcons)
        .Field("OutlineToggle", &H::OutlineToggle)
        .Action("ButtonClicked", &H::ButtonClicked);
}

void PreferredProductHUD::Start() {
    GameEvents::OnLocationChanged.Add(this, &PreferredProductHUD::RefreshVisibility);
    // The event only tells of later changes, so the first location is handled here.
    RefreshVisibility();
}

void PreferredProductHUD::RefreshVisibility() {
    // Holds only whether this is an event location; the level needed to show the root isn't part
    // of it.
    IsVisible = !EventManager::IsCurrentLocationEvent();
    Root->SetActive(IsVisible &&
                    GameStateQuery::MainGameLocationNumber() >= defaultSettings()->PreferredShowAtLevel);
    RefreshIcon();
}

void PreferredProductHUD::RefreshIcon() {
    shown = PreferredProduct::Now();
    ProductIcon->SetSprite(assetManager()->FindSprite(PreferredProduct::IconName()));
    OutlineToggle->Show(shown == State::Select ? "Ready" : "Active");
    for (auto& icon : HUDIcons)
        icon->SetMaterial(shown == State::Cooldown ? FindMaterial("Greyscale") : nullptr);
}

void PreferredProductHUD::Update() {
    if (!IsVisible) return;
    if (PreferredProduct::Now() != shown) RefreshIcon();
    if (shown == State::Select) {
        // An id left here would count again as soon as a choice in another shop restarted the
        // common timer.
        PreferredProduct::Clear();
        return CircleFill->SetFill(1);
    }
    auto left = float(PreferredProduct::ProductTimeLeft() / defaultSettings()->PreferredProductDuration);
    // With 150 of 600 seconds left the ring is 0.25 full for a running choice and 0.75 full for a
    // wait.
    CircleFill->SetFill(shown == State::Stop ? left : 1 - left);
}

void PreferredProductHUD::ButtonClicked() { PopupPreferredProduct::Instance()->Show(); }
