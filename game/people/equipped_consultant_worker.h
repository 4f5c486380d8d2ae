#pragma once

#include "engine/data/shared.h"
#include "game/people/equipped_worker_character_base.h"

class ConsultantState;

// A hired consultant, in the gear that he brings along.
class EquippedConsultantWorker : public EquippedWorkerCharacterBase {
public:
    static EquippedConsultantWorker& AddToCharacter(const Shared<ConsultantState>& consultant,
                                                    CharacterSkin& character);

    Shared<ConsultantState> Consultant;

    Ptr<EquipmentState> GetEquippedItemForSlot(EquipmentType slot) const override;
};
