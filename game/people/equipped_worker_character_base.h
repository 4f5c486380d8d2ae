#pragma once

#include "game/core/base_component.h"
#include "game/data/config/equipment_type.h"
#include "game/people/character_direction.h"
#include "game/people/character_looks.h"

class CharacterSkin;
class EquipmentState;
class SpriteRenderer;

// Shows the gear that a character wears. Stands beside his CharacterSkin.
class EquippedWorkerCharacterBase : public BaseComponent {
public:
    virtual Ptr<EquipmentState> GetEquippedItemForSlot(EquipmentType slot) const = 0;
    // Looks again at what he wears.
    virtual void Refresh();
    // Of what he holds.
    void RemoveAllEquipment();

    // What shows instead of his own clothes; where there is nothing, those stay.
    const ClothingSpriteSet& ClothingForDirection(CharacterDirection direction) const {
        return direction == CharacterDirection::Back ? BackClothingOverride : FrontClothingOverride;
    }

protected:
    CharacterSkin& Skin() const;
    // That holds the tool.
    virtual Ref<SpriteRenderer> ToolArm() const;

private:
    ClothingSpriteSet FrontClothingOverride, BackClothingOverride;
};
