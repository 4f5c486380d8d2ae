/*
 * Shows the consultants on offer as tiles, or the wait for new ones, and takes gems for a reroll
 * or for ending the wait. What is shown comes from ConsultantManager each time: Refresh asks it
 * for costs, cooldown and offers, then the list passes each offer to a tile's Show. A tap on a
 * tile leads to the details popup, where the hiring is done. CooldownToggle holds the panel's
 * state, and Update reads it back to tell whether the end of the cooldown still has to be shown.
 */
#include "game/gear/popup_consultants.h"

#include "engine/draw/image.h"
#include "game/app/analytics_manager.h"
#include "game/core/asset_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/consultant_state.h"
#include "game/data/state/game_state.h"
#include "game/gear/consultant_gear_ui.h"
#include "game/gear/consultant_generator.h"
#include "game/gear/consultant_manager.h"
#include "game/gear/popup_consultant_details.h"
#include "game/people/figure_stand.h"
#include "game/ui/paying.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

namespace {

bool IsCoolingDown() { return ConsultantManager::OfferCooldownTimeRemaining() > 0; }

}  // namespace

void ConsultantListItem::Layout(Describe<ConsultantListItem> d) {
    using C = ConsultantListItem;
    d.Field("ConsultantPreviewRoot", &C::ConsultantPreviewRoot)
        .Field("NameLabel", &C::NameLabel)
        .Field("GearUI", &C::GearUI)
        .Field("ButtonImage", &C::ButtonImage)
        .Action("ViewClicked", &C::ViewClicked);
}

void ConsultantListItem::Show(const Shared<ConsultantState>& consultant) {
    // The tile and its gear display share one consultant. It has to be set before GearUI->Refresh,
    // which would otherwise draw the tile's previous one.
    Consultant = GearUI->Consultant = consultant;
    GearUI->Refresh();
    NameLabel->SetText(ConsultantGenerator::ShownName(consultant->DisplayName));
    ConsultantPreviewRoot->ShowConsultant(FigureStand::WorkerOfTheShop(), consultant);
    // A cooldown alone doesn't make the tile grey: while a consultant is at work it keeps its
    // colours. ViewClicked looks at the cooldown alone.
    bool isGrey = IsCoolingDown() && !ConsultantManager::IsConsultantActive();
    ButtonImage->SetMaterial(isGrey ? assetManager()->FindMaterial("Greyscale") : nullptr);
    if (isGrey) ConsultantPreviewRoot->TurnGrey();
}

void ConsultantListItem::ViewClicked() {
    if (!IsCoolingDown()) PopupConsultantDetails::Instance()->ShowFor(Consultant);
}

std::vector<Shared<ConsultantState>> PopupConsultantsList::GetDataItems() {
    return ConsultantManager::ActiveConsultantOffers();
}

void PopupConsultants::Layout(Describe<PopupConsultants> d) {
    using P = PopupConsultants;
    d.Field("ConsultantList", &P::ConsultantList)
        .Field("RerollCostLabel", &P::RerollCostLabel)
        .Field("CooldownGemLabel", &P::CooldownGemLabel)
        .Field("CooldownToggle", &P::CooldownToggle)
        .Action("OnRerollClick", &P::OnRerollClick)
        .Action("GemSkipCooldown", &P::GemSkipCooldown);
}

void PopupConsultants::Start() {
    // The subscription lasts while the popup is hidden, so Refresh checks visibility first. OnShow
    // catches up on what was skipped.
    GameEvents::OnConsultantCooldownExpired.Add(this, &PopupConsultants::Refresh);
}

// Offers that were made during the wait are announced by nobody at its end.
void PopupConsultants::Update() {
    // Once "Active" is shown there is nothing left to wait for, so this stops the polling.
    if (!IsVisible() || CooldownToggle->ActiveContentName() == "Active" || IsCoolingDown()) return;
    if (ConsultantManager::ActiveConsultantOffers().empty())
        CooldownToggle->Show("Refreshing");
    else
        Refresh();
}

void PopupConsultants::Refresh() {
    if (!IsVisible()) return;
    RerollCostLabel->SetText(std::to_string(ConsultantManager::RerollGemCost()));
    CooldownGemLabel->SetText(std::to_string(defaultSettings()->ConsultantCooldownGemCost));
    CooldownToggle->Show(IsCoolingDown() ? "Cooldown" : "Active");
    ConsultantList->Refresh();
}

void PopupConsultants::OnRerollClick() {
    // The price is read once, before the reroll, so that the charge and the statistic carry the
    // same amount.
    int cost = ConsultantManager::RerollGemCost();
    if (!ChargeGems(cost, Language::Lookup("consultant-reroll-no-gems", "Not Enough Gems"))) return;
    AnalyticsManager::NewStatCall("consultant_reroll").AddGemSpend(cost).Send();
    ConsultantManager::Reroll();
    Refresh();
}

void PopupConsultants::GemSkipCooldown() {
    if (!ChargeGems(defaultSettings()->ConsultantCooldownGemCost)) return;
    // "Refreshing" goes up before the skip, so a Refresh set off by the skip has the last word on
    // the toggle.
    CooldownToggle->Show("Refreshing");
    ConsultantManager::SkipCooldown();
}
