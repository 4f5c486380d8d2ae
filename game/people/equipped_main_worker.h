#pragma once

#include "game/people/equipped_worker_character_base.h"

// The player's own character: wears what the player has put on, and looks the same wherever he works.
class EquippedMainWorker : public EquippedWorkerCharacterBase {
public:
    Ptr<EquipmentState> GetEquippedItemForSlot(EquipmentType slot) const override;
    void Refresh() override;

    void Start();
};
