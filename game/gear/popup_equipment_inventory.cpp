/*
 * Fills the inventory panel: the worker in his gear, the slots around him and the list of pieces
 * he doesn't wear. RefreshUI redraws all three, while a change in the inventory alone redraws the
 * list. Tiles and filled slots open the info popup, and what is equipped there comes back to this
 * panel as an event.
 */
#include "game/gear/popup_equipment_inventory.h"

#include "engine/motion/animator.h"
#include "game/core/game_events.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/equipment_state.h"
#include "game/events/event_manager.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/gear/popup_equipment.h"
#include "game/gear/popup_equipment_info.h"
#include "game/people/character_skin.h"
#include "game/people/figure_stand.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

void EquipmentInventoryListItem::Refresh() {
    EquipmentListItemBase::Refresh();
    // Seen is kept by key and rarity, not by piece. Of two equal hats, opening one takes the badge
    // off both at the next refresh.
    Badge->SetActive(
        !EquipmentInventoryManager::HasSeenEquipment(EquipmentState->Key, EquipmentState->Rarity));
}

void EquipmentInventoryListItem::OnClick() { PopupEquipmentInfo::Instance()->ShowFor(EquipmentState, false); }

std::vector<Shared<EquipmentState>> EquipmentInventoryList::GetDataItems() {
    auto gear = GetAbove<PopupEquipment>()->FilteredGear();
    // FilteredGear includes worn pieces. They are dropped here because the slots already show
    // them.
    std::erase_if(gear, [](auto& piece) { return piece->IsEquipped(); });
    return gear;
}

void EquipmentLevelUpEquippedListItem::Layout(Describe<EquipmentLevelUpEquippedListItem> d) {
    using E = EquipmentLevelUpEquippedListItem;
    d.Field("StateToggle", &E::StateToggle).Field("SlotType", &E::SlotType);
}

void EquipmentLevelUpEquippedListItem::Refresh() {
    // The worn piece is looked up anew at each refresh, so a slot needs no word of what was
    // changed. It comes first because the toggle and the base class draw from it.
    EquipmentState = Shared(EquipmentInventoryManager::EquippedItemStateForSlot(SlotType));
    StateToggle->Show(EquipmentSetting() ? "Equipped" : "Empty");
    EquipmentListItemBase::Refresh();
}

void EquipmentLevelUpEquippedListItem::OnClick() {
    // An empty slot has nothing to show, so a tap on it does nothing.
    if (EquipmentSetting()) PopupEquipmentInfo::Instance()->ShowFor(EquipmentState, false);
}

void PopupEquipmentInventory::Layout(Describe<PopupEquipmentInventory> d) {
    using P = PopupEquipmentInventory;
    d.Field("HeaderText", &P::HeaderText).Field("CharacterRoot", &P::CharacterRoot).Field("List", &P::List);
}

void PopupEquipmentInventory::RefreshUI() {
    // The header may be left unset in the layout. The list and the stand are used unchecked and
    // must be there.
    if (HeaderText)
        HeaderText->SetText(EventManager::IsCurrentLocationEvent()
                                ? Language::Lookup("gear-title-event", "Event Gear")
                                : Language::Lookup("gear-title", "Gear"));
    for (auto* slot : AllBelow<EquipmentLevelUpEquippedListItem>()) slot->Refresh();
    RefreshList();
    CharacterRoot->ShowPlayer(FigureStand::WorkerOfTheShop());
}

// Out of sight there is nothing to follow: the panel is filled anew when it is shown.
void PopupEquipmentInventory::OnEnable() {
    GameEvents::OnEquippedItemChange.Add(this, &PopupEquipmentInventory::OnEquippedItemChange);
    GameEvents::OnEquipmentInventoryChange.Add(this, &PopupEquipmentInventory::RefreshList);
}

void PopupEquipmentInventory::OnDisable() {
    // Each Add in OnEnable needs its Remove here, or a hidden panel would go on redrawing.
    GameEvents::OnEquippedItemChange.Remove(this, &PopupEquipmentInventory::OnEquippedItemChange);
    GameEvents::OnEquipmentInventoryChange.Remove(this, &PopupEquipmentInventory::RefreshList);
}

void PopupEquipmentInventory::OnEquippedItemChange() {
    RefreshUI();
    // The animator is looked up after RefreshUI has set up the figure, so the trigger goes to the
    // one now on the stand.
    CharacterRoot->GetBelow<Animator>()->SetTrigger("Equip");
}
