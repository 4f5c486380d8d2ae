#pragma once

#include "game/data/config/equipment_type.h"
#include "game/gear/equipment_list_item_base.h"
#include "game/ui/ui_list_controller.h"

class FigureStand;
class TransformToggle;
class UILabel;

// A piece that isn't worn, marked until the player has looked at one of its kind.
class EquipmentInventoryListItem : public EquipmentListItemBase {
public:
    static void Layout(Describe<EquipmentInventoryListItem> d) {
        d.Field("Badge", &EquipmentInventoryListItem::Badge);
    }

    Ref<Object> Badge;

    void Refresh() override;
    void OnClick() override;
};

class EquipmentInventoryList : public UIListController<EquipmentInventoryListItem, Shared<EquipmentState>> {
public:
    std::vector<Shared<EquipmentState>> GetDataItems() override;
    void RefreshDisplayItem(EquipmentInventoryListItem& tile, const Shared<EquipmentState>& piece) override {
        tile.Show(piece);
    }
};

// One of the slots around the worker, with what he wears there.
class EquipmentLevelUpEquippedListItem : public EquipmentListItemBase {
public:
    static void Layout(Describe<EquipmentLevelUpEquippedListItem> d);

    Ref<TransformToggle> StateToggle;
    EquipmentType SlotType = EquipmentType::Hat;

    void Refresh() override;
    void OnClick() override;
};

// The gear screen's first panel: the player's worker in what he wears, and beside him all the rest.
class PopupEquipmentInventory : public BaseComponent {
public:
    static void Layout(Describe<PopupEquipmentInventory> d);

    Ref<UILabel> HeaderText;
    Ref<FigureStand> CharacterRoot;
    Ref<EquipmentInventoryList> List;

    void RefreshUI();

    void OnEnable();
    void OnDisable();

private:
    void OnEquippedItemChange();
    void RefreshList() { List->Refresh(); }
};
