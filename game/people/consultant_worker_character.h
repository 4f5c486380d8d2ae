#pragma once

#include "game/people/equipped_worker_character_base.h"

// The consultant as screens show him: in the player's gear, and with one look wherever he appears.
class ConsultantWorkerCharacter : public EquippedWorkerCharacterBase {
public:
    Ptr<EquipmentState> GetEquippedItemForSlot(EquipmentType slot) const override;
    void Refresh() override;

    void Start();

protected:
    Ref<SpriteRenderer> ToolArm() const override;
};
