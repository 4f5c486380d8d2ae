/*
 * Switches the gear screen between its inventory and merge panels and keeps the filter that both
 * read. Choosing a panel also clears the filter, and SetEquipmentFilter then redraws the panel
 * that is open. The panels fetch their pieces back through FilteredGear, so a change of filter has
 * to be stored before they refresh.
 */
#include "game/gear/popup_equipment.h"

#include <climits>

#include "engine/data/random.h"
#include "engine/ui/button.h"
#include "game/core/game_events.h"
#include "game/data/state/game_state.h"
#include "game/gear/active_equipment_manager.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/gear/gear_kinds.h"
#include "game/gear/popup_equipment_inventory.h"
#include "game/gear/popup_equipment_level_up.h"
#include "game/ui/hud/bottom_hud.h"
#include "game/ui/transform_toggle.h"

void PopupEquipment::Layout(Describe<PopupEquipment> d) {
    using P = PopupEquipment;
    d.Field("ContentToggle", &P::ContentToggle)
        .Field("InventoryChosen", &P::InventoryChosen)
        .Field("LevelUpChosen", &P::LevelUpChosen)
        .Field("MergeButton", &P::MergeButton)
        .Field("ReadyToLevelBadge", &P::ReadyToLevelBadge)
        .Field("NothingToMerge", &P::NothingToMerge)
        .Field("EnabledTab", &P::EnabledTab)
        .Field("DisabledTab", &P::DisabledTab)
        .Action("ShowInventory", &P::ShowInventory)
        .Action("ShowLevelUp", &P::ShowLevelUp)
        .Action("RandomizeLook", &P::RandomizeLook);
}

std::vector<Shared<EquipmentState>> PopupEquipment::FilteredGear() const {
    // No filter means the pieces of all the slots that ActiveEquipmentManager lists. A Strain
    // filter gives an empty list, whatever the player owns.
    auto gear = EquipmentFilter ? EquipmentInventoryManager::BySlot(*EquipmentFilter)
                                : EquipmentInventoryManager::BySlot(ActiveEquipmentManager::Slots);
    if (EquipmentFilter == EquipmentType::Strain) gear.clear();
    GearKinds().Sort(gear);
    return gear;
}

void PopupEquipment::ShowInventory() {
    // The panel is chosen first because clearing the filter redraws whichever one is active. In
    // the other order the panel being left would be redrawn instead.
    ChoosePanel("Inventory");
    RefreshLevelUpBadge();
    RemoveEquipmentFilter();
}

void PopupEquipment::ShowLevelUp() {
    ChoosePanel("LevelUp");
    // The badge calls the player to this panel, so it goes out once he is here. ShowInventory
    // works it out again on the way back.
    ReadyToLevelBadge->SetActive(false);
    RemoveEquipmentFilter();
}

void PopupEquipment::ChoosePanel(std::string_view name) {
    ContentToggle->Show(name);
    InventoryChosen->SetActive(name == "Inventory");
    LevelUpChosen->SetActive(name == "LevelUp");
}

void PopupEquipment::SetEquipmentFilter(std::optional<EquipmentType> filter) {
    EquipmentFilter = filter;
    Ref<Object> panel = ContentToggle->ActiveContentTransform();
    // The "all" tab has an empty filter, which equals an empty choice and no other. With Hat
    // chosen, the Hat tab gets EnabledTab and the "all" tab DisabledTab.
    for (EquipmentFilterTab* tab : panel->AllBelow<EquipmentFilterTab>())
        tab->TabImage->SetSprite(tab->Filter() == filter ? EnabledTab : DisabledTab);
    if (auto scroll = panel->GetBelow<ScrollView>()) scroll->SetNormalizedY(1);
    // The merge component tells the two panels apart. Any other panel must carry
    // PopupEquipmentInventory, so a third kind would need its own branch.
    if (auto merging = panel->Get<PopupEquipmentLevelUp>())
        merging->RefreshUI();
    else
        panel->Get<PopupEquipmentInventory>()->RefreshUI();
}

void PopupEquipment::RefreshLevelUpBadge() {
    bool canMerge = EquipmentInventoryManager::HasEquipmentToLevelUp();
    MergeButton->SetInteractable(canMerge);
    ReadyToLevelBadge->SetActive(canMerge);
    NothingToMerge->SetActive(!canMerge);
}

void PopupEquipment::RandomizeLook() {
    // The seed is stored before the event goes out, so that listeners who read it find the new
    // one.
    gameState()->MainCharacterAppearanceSeed = GlobalRandom().Whole(INT_MIN, INT_MAX);
    GameEvents::Trigger_MainCharacterAppearanceChange();
}

void PopupEquipment::OnHide() {
    // Merging or equipping here may have changed what can be levelled up, so the bar checks again,
    // if there is one.
    if (auto bar = BottomHUD::Instance()) bar->CheckEquipmentLevelUpAvailable();
}

void EquipmentFilterTab::Layout(Describe<EquipmentFilterTab> d) {
    using T = EquipmentFilterTab;
    d.Field("IsAllFilter", &T::IsAllFilter)
        .Field("FilterType", &T::FilterType)
        .Field("TabImage", &T::TabImage)
        .Action("OnClick", &T::OnClick);
}
