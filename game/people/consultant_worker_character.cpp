/*
 * Start subscribes Refresh to gear changes and also runs it once itself, for the gear already
 * worn; Refresh settles the look before the base class does its part.
 */
#include "game/people/consultant_worker_character.h"

#include "game/core/game_events.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/people/character_skin.h"

void ConsultantWorkerCharacter::Start() {
    GameEvents::OnEquippedItemChange.Add(this, &ConsultantWorkerCharacter::Refresh);
    Refresh();
}

Ptr<EquipmentState> ConsultantWorkerCharacter::GetEquippedItemForSlot(EquipmentType slot) const {
    return EquipmentInventoryManager::EquippedItemStateForSlot(slot);
}

Ref<SpriteRenderer> ConsultantWorkerCharacter::ToolArm() const { return Skin().ClothingSprites.ArmRight; }

void ConsultantWorkerCharacter::Refresh() {
    // Lives as long as the program: the first Refresh draws a random look, and later ones, of
    // other instances too, take that same object.
    static Shared<CharacterAppearanceSettings> shared;
    if (shared) {
        Skin().Appearance = shared;
    } else {
        Skin().Randomize();
        shared = Skin().Appearance;
    }
    EquippedWorkerCharacterBase::Refresh();
}
