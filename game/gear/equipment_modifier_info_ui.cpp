/*
 * Fills one row about an effect of gear, or switches the row off when the modifier is None or
 * neither value is above zero.
 */
#include "game/gear/equipment_modifier_info_ui.h"

#include "game/data/config/rows/equipment_setting.h"
#include "game/ui/ui_label.h"

void EquipmentModifierInfoUI::Layout(Describe<EquipmentModifierInfoUI> d) {
    using E = EquipmentModifierInfoUI;
    d.Field("DescriptionLabel", &E::DescriptionLabel)
        .Field("CurrentValue", &E::CurrentValue)
        .Field("NextValue", &E::NextValue);
}

void EquipmentModifierInfoUI::Refresh(EquipmentModifierType modifier, float currentValue, float nextValue) {
    // One positive value is enough: 0 now and 0.05 after the merge shows the row, 0 and 0 hides
    // it.
    object().SetActive(modifier != EquipmentModifierType::None && (currentValue > 0 || nextValue > 0));
    if (!object().Active()) return;
    auto percent = [&](float value) { return EquipmentSetting::ModifierDisplayValue(modifier, value, true); };
    DescriptionLabel->SetText(EquipmentSetting::ModifierTitle(modifier));
    CurrentValue->SetText(percent(currentValue));
    // A row without this label tells only the present value.
    if (NextValue) NextValue->SetText(percent(nextValue));
}
