#pragma once

#include "engine/data/shared.h"
#include "engine/draw/sprite.h"
#include "engine/object/object.h"
#include "game/core/base_component.h"
#include "game/data/config/equipment_type.h"

class EquipmentState;
struct EquipmentSetting;

// How a gear item looks: as an icon, on somebody from both sides, in a hand. It lies on the item's stored
// template.
class EquipmentInfo : public BaseComponent {
public:
    static void Layout(Describe<EquipmentInfo> d);

    // Nothing when the item has no template.
    static Ref<EquipmentInfo> Of(Ptr<const EquipmentSetting> setting);
    static Ref<EquipmentInfo> OfItem(const Shared<EquipmentState>& item);

    const Sprite* Icon = nullptr;
    EquipmentType Type = EquipmentType::Hat;

    const Sprite *Torso = nullptr, *ArmLeft = nullptr, *ArmRight = nullptr, *LegLeft = nullptr,
                 *LegRight = nullptr, *Hips = nullptr, *Hat = nullptr;
    const Sprite *TorsoBack = nullptr, *HipsBack = nullptr, *HatBack = nullptr, *ArmLeftBack = nullptr,
                 *ArmRightBack = nullptr;

    // A tool in the hand, and where it lies there.
    const Sprite* Held = nullptr;
    Vec2 Scale{1, 1};
    Vec3 PositionOffset;
    float Rotation = 0;
    int FrontSortingGroupOffset = 0, BackSortingGroupOffset = 0;

    const Sprite *PlantImage = nullptr, *BudImage = nullptr;  // of a strain
};
