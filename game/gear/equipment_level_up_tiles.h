#pragma once

#include "game/gear/equipment_list_item_base.h"
#include "game/ui/ui_list_controller.h"

class EquipmentModifierInfoUI;
class UILabel;

// The tiles of the merge panel.

// A piece to choose.
class EquipmentLevelUpListItem : public EquipmentListItemBase {
public:
    static void Layout(Describe<EquipmentLevelUpListItem> d);

    Ref<Object> Badge, Check, DisabledOverlay;
    bool ShowBadge = false, ShowAsChecked = false, ShowAsDisabled = false;

    void Refresh() override;
    void OnClick() override;
};

// Until the first piece is chosen it marks what can be merged, and from then on veils what doesn't match.
class EquipmentLevelUpList : public UIListController<EquipmentLevelUpListItem, Shared<EquipmentState>> {
public:
    std::vector<Shared<EquipmentState>> GetDataItems() override;
    void RefreshDisplayItem(EquipmentLevelUpListItem& tile, const Shared<EquipmentState>& piece) override {
        tile.EquipmentState = piece;
    }
    void PostRefresh() override;
};

// One of the three places for what is chosen; while it is still free it shows, veiled, what belongs there.
class EquipmentLevelUpSelectedListItem : public EquipmentListItemBase {
public:
    static void Layout(Describe<EquipmentLevelUpSelectedListItem> d) {
        d.Field("DisabledOverlay", &EquipmentLevelUpSelectedListItem::DisabledOverlay);
    }

    Ref<Object> DisabledOverlay;
    bool ShowAsDisabled = false;

    void Refresh() override;
    void OnClick() override;
};

// What the merge will make of a piece, with its effects before and after.
class EquipmentLevelUpTargetItem : public EquipmentListItemBase {
public:
    static void Layout(Describe<EquipmentLevelUpTargetItem> d);

    Ref<UILabel> TitleLabel;
    std::vector<Ref<EquipmentModifierInfoUI>> Modifiers;
    std::vector<Ref<Object>> HideIfMaxLevel;
    std::vector<Ref<Image>> GreyscaleIfMaxLevel;

    void Refresh() override;
};
