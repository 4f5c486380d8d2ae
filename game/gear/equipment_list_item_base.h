#pragma once

#include "engine/data/shared.h"
#include "engine/draw/image.h"
#include "game/core/base_component.h"
#include "game/data/config/rarity_levels.h"

class EquipmentState;
struct EquipmentSetting;

// The base of every tile that shows a piece of gear: its picture, in a frame that tells its rarity.
class EquipmentListItemBase : public BaseComponent {
public:
    static void BaseLayout(auto d) {
        using E = EquipmentListItemBase;
        d.Field("FrameImage", &E::FrameImage)
            .Field("Icon", &E::Icon)
            .Field("UseCardFrame", &E::UseCardFrame)
            .Action("OnClick", &E::OnClick);
    }

    Ref<Image> FrameImage, Icon;
    bool UseCardFrame = false;  // the rarity chooses the frame's picture, not its colour
    Shared<::EquipmentState> EquipmentState;

    // Nothing without a piece, or when the configuration no longer has it.
    Ptr<const ::EquipmentSetting> EquipmentSetting() const;

    void Show(Shared<::EquipmentState> piece);
    virtual void Refresh();
    virtual void OnClick() {}

protected:
    void ShowRarity(RarityLevels rarity);
};
