/*
 * Shows in one button whether a consultant is at work, awaited or ready to be hired. Events and a
 * routine that wakes once a second all lead to Refresh, which first settles visibility and then
 * draws the ring from ConsultantManager's times. Only the first child is hidden, not the object
 * that runs the routine, so the button can come back by itself.
 */
#include "game/gear/consultant_hud.h"

#include "engine/draw/image.h"
#include "game/core/asset_manager.h"
#include "game/core/game_events.h"
#include "game/data/config/default_settings.h"
#include "game/data/state/consultant_state.h"
#include "game/gear/consultant_manager.h"
#include "game/gear/popup_consultant_details.h"
#include "game/gear/popup_consultants.h"
#include "game/ui/transform_toggle.h"

void ConsultantHUD::Layout(Describe<ConsultantHUD> d) {
    using C = ConsultantHUD;
    d.Field("HUDIcons", &C::HUDIcons)
        .Field("CircleFill", &C::CircleFill)
        .Field("OutlineToggle", &C::OutlineToggle)
        .Action("OnClicked", &C::OnClicked);
}

void ConsultantHUD::Wake() {
    Root()->SetActive(false);
    GameEvents::OnLocationChanged.Add(this, &ConsultantHUD::Refresh);
    GameEvents::OnConsultantHired.Add(this, [this](ConsultantState*) { Refresh(); });
    GameEvents::OnConsultantExpired.Add(this, [this](ConsultantState*) { Refresh(); });
    GameEvents::OnConsultantCooldownExpired.Add(this, &ConsultantHUD::Refresh);
}

// The ring moves with time alone, which no event tells of.
Routine ConsultantHUD::KeepFresh() {
    while (true) {
        co_await Seconds(1);
        Refresh();
    }
}

bool ConsultantHUD::ShouldBeVisible() { return ConsultantManager::ShouldShowOffers(); }

void ConsultantHUD::Refresh() {
    Root()->SetActive(ShouldBeVisible());
    // This also stops when something further up the tree is hidden, as there is nothing to draw
    // then.
    if (!IsVisible()) return;
    auto hired = ConsultantManager::ActiveConsultant();
    double wait = hired ? 0 : std::max(0.0, ConsultantManager::OfferCooldownTimeRemaining());
    // With 300 of 1200 seconds left, the ring is a quarter full. In a cooldown of 600 with 150
    // left, it is 1 - 0.25 = 0.75; the 1 in max keeps a cooldown of 0 from dividing by zero.
    double fill = hired ? hired->TimeRemaining() / ConsultantManager::ConsultantDuration()
                        : 1 - wait / std::max(1, defaultSettings()->ConsultantCooldownTime);
    CircleFill->SetFill(float(fill));
    AssignMaterial(wait > 0 ? assetManager()->FindMaterial("Greyscale") : nullptr);
    OutlineToggle->Show(hired ? "Active" : "Ready");
}

void ConsultantHUD::AssignMaterial(const Material* material) {
    for (auto& icon : HUDIcons) icon->SetMaterial(material);
}

void ConsultantHUD::OnClicked() {
    if (auto hired = ConsultantManager::ActiveConsultant())
        PopupConsultantDetails::Instance()->ShowFor(Shared(hired));
    else
        PopupConsultants::Instance()->Show();
}
