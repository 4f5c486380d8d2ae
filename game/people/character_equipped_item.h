#pragma once

#include "engine/data/shared.h"
#include "engine/object/object.h"

class EquipmentState;
class SpriteRenderer;

// A piece of gear in a character's hand.
class CharacterEquippedItem : public Component {
public:
    // Nothing for an item that has no look.
    static void AddUnder(SpriteRenderer& parent, const Shared<EquipmentState>& item);
    void Remove() { object().Destroy(); }

    Shared<EquipmentState> EquippedCostume;
};
