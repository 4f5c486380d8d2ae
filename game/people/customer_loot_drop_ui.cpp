/*
 * Fills the bubble from one drop: the enum name of its type picks the icon child, so the names
 * must match, and a value of 3 reads x3.
 */
#include "game/people/customer_loot_drop_ui.h"

#include "engine/data/enum_names.h"
#include "game/data/config/loot_drop_types.h"
#include "game/ui/transform_toggle.h"
#include "game/ui/ui_label.h"

void CustomerLootDropUI::Layout(Describe<CustomerLootDropUI> d) {
    d.Field("IconToggle", &CustomerLootDropUI::IconToggle)
        .Field("ValueLabel", &CustomerLootDropUI::ValueLabel);
}

void CustomerLootDropUI::Refresh(LootDropData& drop) {
    IconToggle->Show(EnumName(drop.LootDropType()));
    ValueLabel->SetText("x" + std::to_string(drop.DroppedValueFloor()));
}
