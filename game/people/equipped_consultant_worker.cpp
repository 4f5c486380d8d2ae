/*
 * Turns a character into a given consultant: his gear is read from the consultant's state, his
 * looks are drawn from the seed stored there.
 */
#include "game/people/equipped_consultant_worker.h"

#include "game/data/state/consultant_state.h"
#include "game/people/character_skin.h"

EquippedConsultantWorker& EquippedConsultantWorker::AddToCharacter(const Shared<ConsultantState>& consultant,
                                                                   CharacterSkin& character) {
    character.RandomizeOnStart = false;
    character.AppearanceRandomGroup.clear();
    auto& gear = character.object().GetOrAdd<EquippedConsultantWorker>();
    // Must be set before Refresh, which asks GetEquippedItemForSlot, and that reads it.
    gear.Consultant = consultant;
    gear.Refresh();
    character.RandomSeed = consultant->RandomSeed;
    character.Randomize();
    return gear;
}

Ptr<EquipmentState> EquippedConsultantWorker::GetEquippedItemForSlot(EquipmentType slot) const {
    return Consultant->GetEquippedItemForSlot(slot);
}
