/*
 * Lets the player gather equal pieces and merge them. The vector selectedItems holds the whole
 * choice: a tap adds to it, RemoveSelectedItem takes from its end, and RefreshUI derives the
 * toggles, list, hint and button from it. The first piece sets the key and rarity that later ones
 * must have. A merge empties the choice, hands the pieces to EquipmentInventoryManager and then
 * plays the animation. Closing the panel drops the choice.
 */
#include "game/gear/popup_equipment_level_up.h"

#include "engine/data/text.h"
#include "engine/draw/particle_system.h"
#include "engine/motion/tween.h"
#include "engine/ui/button.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/equipment_state.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/gear/equipment_level_up_animation_controller.h"
#include "game/gear/equipment_level_up_tiles.h"
#include "game/location/effects/floating_text.h"
#include "game/ui/overlay_message.h"
#include "game/ui/sound_manager.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

void PopupEquipmentLevelUp::Layout(Describe<PopupEquipmentLevelUp> d) {
    using P = PopupEquipmentLevelUp;
    d.Field("ResultToggle", &P::ResultToggle)
        .Field("SelectedItemsToggle", &P::SelectedItemsToggle)
        .Field("ButtonMerge", &P::ButtonMerge)
        .Field("ButtonMergeLabel", &P::ButtonMergeLabel)
        .Field("Hint", &P::Hint)
        .Field("CostumeLevelUpList", &P::CostumeLevelUpList)
        .Field("CostumeLevelUpTargetItem", &P::CostumeLevelUpTargetItem)
        .Field("LevelUpAnimation", &P::LevelUpAnimation)
        .Field("ItemSelectedParticle", &P::ItemSelectedParticle)
        .Action("TellWhatIsMissing", &P::TellWhatIsMissing)
        .Action("OnMergeItemsTapped", &P::OnMergeItemsTapped)
        .Action("OnLevelUpAnimationFinished", &P::OnLevelUpAnimationFinished);
}

bool PopupEquipmentLevelUp::IsReadyToMerge() const {
    // The count is tested first, which makes selectedItems[0] valid. A full choice whose piece has
    // no setting still can't be merged.
    return SelectedItemCount() == EquipmentState::PiecesInMerge && selectedItems[0]->Setting();
}

bool PopupEquipmentLevelUp::IsSelected(const EquipmentState& piece) const {
    // Compared by InstanceId, since the pieces of one merge share key and rarity and could not be
    // told apart by those.
    return std::ranges::any_of(selectedItems, [&](auto& one) { return one->InstanceId == piece.InstanceId; });
}

bool PopupEquipmentLevelUp::Matches(const EquipmentState& piece) const {
    // While nothing is chosen every piece matches, so the first tap is free to decide the kind.
    return selectedItems.empty() ||
           (piece.Key == selectedItems[0]->Key && piece.Rarity == selectedItems[0]->Rarity);
}

void PopupEquipmentLevelUp::RefreshUI() {
    if (selectedItems.empty()) {
        SelectedItemsToggle->Show("Default");
        ResultToggle->Show("Default");
    } else {
        RefreshSelection();
    }
    CostumeLevelUpList->Refresh();
    Hint->SetText(WhatIsMissing());
    ButtonMerge->SetInteractable(IsReadyToMerge());
    // The label copies the colour of the button's graphic, so this comes after SetInteractable,
    // which may change it.
    ButtonMergeLabel->SetColor(ButtonMerge->Graphic()->color());
}

void PopupEquipmentLevelUp::RefreshSelection() {
    SelectedItemsToggle->Show("ItemSelected");
    if (IsReadyToMerge()) ResultToggle->Show("ItemSelected");
    CostumeLevelUpTargetItem->Show(selectedItems[0]);
    // All the slots draw the first piece, as the chosen ones are equal, and those past the count
    // look disabled. With two chosen, indexes 0 and 1 are filled and index 2 is a faded preview.
    for (int index = 0; auto* slot : SelectedItemsToggle->AllBelow<EquipmentLevelUpSelectedListItem>(true)) {
        slot->ShowAsDisabled = index++ >= SelectedItemCount();
        slot->Show(selectedItems[0]);
    }
}

void PopupEquipmentLevelUp::OnInventoryItemTapped(const EquipmentLevelUpListItem& tile) {
    // A piece of another kind gets an explanation, while a matching one beyond the full count is
    // ignored without a word.
    if (!Matches(*tile.EquipmentState)) return TellWhatIsMissing();
    if (SelectedItemCount() >= EquipmentState::PiecesInMerge) return;
    selectedItems.push_back(tile.EquipmentState);
    // RefreshUI has to run first: it brings up the "ItemSelected" content, whose slots
    // CelebrateChoice then looks for.
    RefreshUI();
    CelebrateChoice();
}

void PopupEquipmentLevelUp::TellWhatIsMissing() { overlayMessage()->Show(WhatIsMissing()); }

std::string PopupEquipmentLevelUp::WhatIsMissing() const {
    // The most specific answer wins: the name of the chosen piece if its setting is found, then
    // the general hint if a merge is possible, and otherwise where to find more.
    auto first = selectedItems.empty() ? nullptr : selectedItems[0]->Setting();
    if (first)
        return Replaced(Language::Lookup("merge-requires", "Requires another {0}"), "{0}",
                        WithRarity(Translated(first->ItemName), selectedItems[0]->Rarity));
    if (EquipmentInventoryManager::HasEquipmentToLevelUp())
        return Language::Lookup("merge-hint", "Choose three equal pieces to merge them into a rarer one.");
    return Language::Lookup("merge-none", "You need three equal pieces. Open crates to find more!");
}

void PopupEquipmentLevelUp::CelebrateChoice() {
    auto slots = SelectedItemsToggle->AllBelow<EquipmentLevelUpSelectedListItem>();
    // The particles go to the slot just filled. After the second choice the size is 2, so that is
    // slot 1. With an empty choice at() would throw, so call this after a piece was added.
    ItemSelectedParticle->object().SetPosition(slots.at(selectedItems.size() - 1)->object().Position());
    // Particles left from the last choice are cleared, so quick taps don't leave a trail at the
    // new place.
    ItemSelectedParticle->Clear();
    ItemSelectedParticle->Play();
    soundManager()->Play("Inventory-Card");
}

void PopupEquipmentLevelUp::RemoveSelectedItem() {
    if (!selectedItems.empty()) selectedItems.pop_back();
    RefreshUI();
}

void PopupEquipmentLevelUp::OnMergeItemsTapped() {
    // Tested before readiness, so one chosen piece of the highest rarity is enough to bring the
    // message.
    if (!selectedItems.empty() && selectedItems[0]->MaxLevelReached()) return OnMergeMaximumTapped();
    if (!IsReadyToMerge()) return;
    // The choice is emptied before the merge, so a refresh set off by it doesn't find used-up
    // pieces. The local vector keeps all three alive for the animation.
    auto merged = std::exchange(selectedItems, {});
    EquipmentInventoryManager::Merge(*merged[0], *merged[1], *merged[2]);
    LevelUpAnimation->Show(merged[0], merged[1], merged[2]);
    RefreshUI();
}

void PopupEquipmentLevelUp::OnMergeMaximumTapped() {
    FloatingText::Show(Language::Lookup("merge-max-reached", "Max Level Reached!"),
                       object().Position() + Vec3{0, 250}, {}, 800, 0, nullptr, "Crate Back",
                       boostType::regular);
    Object& button = ButtonMerge->object();
    // A punch still running is ended first, so that repeated taps don't add one tilt to another.
    // The new one leans 5 degrees to either side at random.
    FinishTweens(button);
    StartTween(PunchAngle(button, GlobalRandom().Real(0.f, 1.f) > 0.5f ? 5 : -5), 0.3f);
}

void PopupEquipmentLevelUp::OnLevelUpAnimationFinished() { LevelUpAnimation->Hide(); }

void PopupEquipmentLevelUp::OnDisable() {
    // The choice doesn't outlive the panel's being open: the pieces could be changed elsewhere
    // before it returns.
    selectedItems.clear();
    if (LevelUpAnimation) LevelUpAnimation->Hide();
}
