#pragma once

#include "engine/data/shared.h"
#include "game/data/config/equipment_type.h"
#include "game/ui/popups/base_popup.h"

class Button;
class EquipmentState;
class Image;
class TransformToggle;
struct Sprite;

// The player's gear at this location. It has two panels, one to dress his worker and one to merge, and a
// filter by kind that both follow.
class PopupEquipment : public BasePopup<PopupEquipment> {
public:
    static void Layout(Describe<PopupEquipment> d);

    Ref<TransformToggle> ContentToggle;
    Ref<Object> InventoryChosen, LevelUpChosen;  // the looks of the open panel's tab
    Ref<Button> MergeButton;
    Ref<Object> ReadyToLevelBadge, NothingToMerge;
    const Sprite *EnabledTab = nullptr, *DisabledTab = nullptr;  // of the filter
    std::optional<EquipmentType> EquipmentFilter;

    // What the filter lets through, in the order of lists. Strains are never among it.
    std::vector<Shared<EquipmentState>> FilteredGear() const;

    void ShowInventory();
    void ShowLevelUp();
    void SetEquipmentFilter(std::optional<EquipmentType> filter);
    void RemoveEquipmentFilter() { SetEquipmentFilter({}); }
    void RefreshLevelUpBadge();
    // Another face for the player's worker.
    void RandomizeLook();

    void OnBeforeShow() override { ChoosePanel("Inventory"); }
    void OnShow() override { ShowInventory(); }
    void OnHide() override;

private:
    void ChoosePanel(std::string_view name);
};

// Lets the gear screen show one kind of gear, or all.
class EquipmentFilterTab : public BaseComponent {
public:
    static void Layout(Describe<EquipmentFilterTab> d);

    bool IsAllFilter = false;
    EquipmentType FilterType = EquipmentType::Hat;
    Ref<Image> TabImage;

    std::optional<EquipmentType> Filter() const {
        return IsAllFilter ? std::nullopt : std::optional(FilterType);
    }
    void OnClick() { GetAbove<PopupEquipment>()->SetEquipmentFilter(Filter()); }
};
