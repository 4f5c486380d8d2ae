/*
 * Dresses the player's character from the equipment inventory and draws his looks from a seed in
 * the game state, again when the appearance event fires while he is active.
 */
#include "game/people/equipped_main_worker.h"

#include <climits>

#include "engine/data/random.h"
#include "game/core/game_events.h"
#include "game/data/state/game_state.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/people/character_skin.h"

void EquippedMainWorker::Start() {
    GameEvents::OnMainCharacterAppearanceChange.Add(this, &EquippedMainWorker::Refresh);
}

Ptr<EquipmentState> EquippedMainWorker::GetEquippedItemForSlot(EquipmentType slot) const {
    return EquipmentInventoryManager::EquippedItemStateForSlot(slot);
}

void EquippedMainWorker::Refresh() {
    if (!object().ActiveInTree()) return;
    EquippedWorkerCharacterBase::Refresh();
    int& seed = gameState()->MainCharacterAppearanceSeed;
    // 0 stands for no seed yet; seed is a reference, so the new one is kept in the game state.
    if (seed == 0) seed = GlobalRandom().Whole(INT_MIN, INT_MAX);
    Skin().RandomSeed = seed;
    Skin().Randomize();
}
