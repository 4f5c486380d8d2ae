#pragma once

#include "game/gear/equipment_list_item_base.h"

class UILabel;

// A tile of gear that can also say its name and its rarity.
class EquipmentInfoComponent : public EquipmentListItemBase {
public:
    static void Layout(Describe<EquipmentInfoComponent> d);

    Ref<UILabel> Title, Rarity;
    std::optional<RarityLevels> RarityOverride;  // shown instead of the piece's own

    RarityLevels DisplayRarityLevel() const;
    std::string DisplayRarityName() const;

    void Refresh() override;
    // Its details, only to be read.
    void OnClick() override;
};
