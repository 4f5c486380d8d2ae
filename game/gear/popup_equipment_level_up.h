#pragma once

#include "engine/data/shared.h"
#include "game/core/base_component.h"

class Button;
class EquipmentLevelUpAnimationController;
class EquipmentLevelUpList;
class EquipmentLevelUpListItem;
class EquipmentLevelUpTargetItem;
class EquipmentState;
class ParticleSystem;
class TransformToggle;
class UILabel;

// The gear screen's second panel. The player chooses three equal pieces, sees what will become of them, and
// merges them: the first rises one rarity and the others are gone.
class PopupEquipmentLevelUp : public BaseComponent {
public:
    static void Layout(Describe<PopupEquipmentLevelUp> d);

    Ref<TransformToggle> ResultToggle, SelectedItemsToggle;
    Ref<Button> ButtonMerge;
    Ref<UILabel> ButtonMergeLabel, Hint;
    Ref<EquipmentLevelUpList> CostumeLevelUpList;
    Ref<EquipmentLevelUpTargetItem> CostumeLevelUpTargetItem;
    Ref<EquipmentLevelUpAnimationController> LevelUpAnimation;
    Ref<ParticleSystem> ItemSelectedParticle;

    int SelectedItemCount() const { return int(selectedItems.size()); }
    bool IsReadyToMerge() const;
    bool IsSelected(const EquipmentState& piece) const;
    // Whether it goes with what has been chosen so far.
    bool Matches(const EquipmentState& piece) const;

    void RefreshUI();
    void OnInventoryItemTapped(const EquipmentLevelUpListItem& tile);
    // Always the last one chosen.
    void RemoveSelectedItem();
    // For whoever taps a piece that doesn't match, or the tab while there is nothing to merge.
    void TellWhatIsMissing();
    void OnMergeItemsTapped();
    void OnMergeMaximumTapped();
    void OnLevelUpAnimationFinished();

    void OnDisable();

private:
    void RefreshSelection();
    std::string WhatIsMissing() const;
    void CelebrateChoice();

    std::vector<Shared<EquipmentState>> selectedItems;
};
