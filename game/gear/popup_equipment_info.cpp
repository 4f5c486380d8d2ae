/*
 * Shows one piece of gear with its rarity and effects, and equips or unequips it through
 * EquipmentInventoryManager. ShowFor stores the piece and two flags before the popup opens, and
 * the refresh methods and button actions work from those. A piece opened for the first time is
 * marked as seen at once, but the lists behind hear of it when the popup hides.
 */
#include "game/gear/popup_equipment_info.h"

#include "engine/draw/image.h"
#include "game/core/game_events.h"
#include "game/data/config/rarity_looks.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/equipment_state.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/ui/overlay_message.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

using Inventory = EquipmentInventoryManager;

void PopupEquipmentInfo::Layout(Describe<PopupEquipmentInfo> d) {
    using P = PopupEquipmentInfo;
    d.Field("FrameImage", &P::FrameImage)
        .Field("Icon", &P::Icon)
        .Field("TitleLabel", &P::TitleLabel)
        .Field("RarityLabel", &P::RarityLabel)
        .Field("StatRoots", &P::StatRoots)
        .Field("StatValues", &P::StatValues)
        .Field("StatDescriptions", &P::StatDescriptions)
        .Field("EquipToggle", &P::EquipToggle)
        .Action("EquipItem", &P::EquipItem)
        .Action("UnequipItem", &P::UnequipItem);
}

void PopupEquipmentInfo::ShowFor(Shared<::EquipmentState> item, bool disableEquip) {
    // Asked before the piece is tracked, since afterwards it would count as seen and the lists
    // would not be refreshed. A piece opened with disableEquip isn't tracked and stays new.
    bool isNew = !Inventory::HasSeenEquipment(item->Key, item->Rarity);
    if (isNew && !disableEquip) Inventory::TrackEquipmentAsSeen(item->Key, item->Rarity);
    // The item is moved away here, so its key and rarity have to be read above.
    EquipmentState = std::move(item);
    isEquipDisabled = disableEquip;
    refreshListsOnHide = isNew;
    Show();
    Refresh();
}

void PopupEquipmentInfo::Refresh() {
    auto setting = EquipmentState->Setting();
    if (!setting) return;
    Icon->SetSprite(setting->ItemImage());
    FrameImage->SetColor(RarityColors::Lookup(EquipmentState->Rarity));
    TitleLabel->SetText(Translated(setting->ItemName));
    RarityLabel->SetText(EquipmentState->RarityDisplayName());
    RefreshStats();
    EquipToggle->Show(EquipState());
}

void PopupEquipmentInfo::RefreshStats() {
    auto effects = EquipmentState->Effects();
    for (size_t i = 0; i < effects.size(); ++i) {
        auto [modifier, value, next] = effects[i];
        // A row needs a real modifier and a value above zero, so an effect of 0 is hidden. There
        // must be a root, value label and description for each effect shown, as at() throws when
        // the index is too high.
        StatRoots.at(i)->SetActive(modifier != EquipmentModifierType::None && value > 0);
        if (!StatRoots[i]->Active()) continue;
        StatValues.at(i)->SetText(EquipmentSetting::ModifierFullDescription(modifier, value));
        StatDescriptions.at(i)->SetText(EquipmentSetting::ModifierTitle(modifier));
    }
    // A strain has no effects, only a word on what it is.
    if (EquipmentState->Setting()->EquipmentType != EquipmentType::Strain) return;
    // The strain borrows the first row. This has to follow the loop, which could otherwise hide it
    // again.
    StatRoots[0]->SetActive(true);
    StatDescriptions[0]->SetText(Language::Lookup("gear-strain", "Festival plant"));
    StatValues[0]->SetText(Language::Lookup("gear-strain-full", "It grows only here"));
}

std::string_view PopupEquipmentInfo::EquipState() const {
    // The strain in use gets no button, as it can't be taken off. Another strain still gets
    // "Equip", since its InstanceId differs.
    bool isStrainInUse = Inventory::EquippedItemForSlot(EquipmentType::Strain) == EquipmentState->InstanceId;
    if (isEquipDisabled || isStrainInUse) return "None";
    return EquipmentState->IsEquipped() ? "Unequip" : "Equip";
}

void PopupEquipmentInfo::EquipItem() {
    Inventory::EquipItem(*EquipmentState);
    Hide();
}

void PopupEquipmentInfo::UnequipItem() {
    auto setting = EquipmentState->Setting();
    // Without a setting the slot to empty isn't known, so the popup closes and leaves the gear as
    // it is.
    if (!setting) return Hide();
    // The message appears over the popup, which stays open here.
    if (setting->EquipmentType == EquipmentType::Strain)
        return overlayMessage()->Show(
            Language::Lookup("gear-strain-stays", "Strains can not be unequipped!"));
    Inventory::UnequipSlot(setting->EquipmentType);
    Hide();
}

void PopupEquipmentInfo::OnHide() {
    // The flag is cleared before the event goes out, so one showing notifies at most once, even if
    // a listener hides the popup again.
    if (std::exchange(refreshListsOnHide, false)) GameEvents::Trigger_OnEquipmentInventoryChange();
}
