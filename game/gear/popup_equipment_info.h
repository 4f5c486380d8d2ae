#pragma once

#include "engine/data/shared.h"
#include "game/ui/popups/base_popup.h"

class EquipmentState;
class Image;
class TransformToggle;
class UILabel;

// One piece of gear and what it does. The player's own can be put on and taken off here.
class PopupEquipmentInfo : public BasePopup<PopupEquipmentInfo> {
public:
    static void Layout(Describe<PopupEquipmentInfo> d);

    Ref<Image> FrameImage, Icon;
    Ref<UILabel> TitleLabel, RarityLabel;
    std::vector<Ref<Object>> StatRoots;
    std::vector<Ref<UILabel>> StatValues, StatDescriptions;
    Ref<TransformToggle> EquipToggle;
    Shared<::EquipmentState> EquipmentState;

    // A piece that is only looked at needn't be owned.
    void ShowFor(Shared<::EquipmentState> item, bool disableEquip);
    void EquipItem();
    void UnequipItem();

    void OnHide() override;

private:
    void Refresh();
    void RefreshStats();
    std::string_view EquipState() const;

    bool isEquipDisabled = false;
    bool refreshListsOnHide = false;  // they mark it as new
};
