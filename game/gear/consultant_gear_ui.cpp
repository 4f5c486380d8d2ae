/*
 * Shows a consultant's hat, clothing and tool, and closes the gaps that missing pieces leave.
 */
#include "game/gear/consultant_gear_ui.h"

#include "game/data/state/consultant_state.h"
#include "game/gear/equipment_info_component.h"
#include "game/ui/placing.h"

namespace {

// A saved piece may have lost its configuration; it then counts as none.
Shared<EquipmentState> IfKnown(const Shared<EquipmentState>& piece) {
    return piece && piece->Setting() ? piece : nullptr;
}

void Fill(EquipmentInfoComponent& slot, const Shared<EquipmentState>& piece) {
    slot.object().SetActive(bool(piece));
    slot.Show(piece);
}

}  // namespace

void ConsultantGearUI::Layout(Describe<ConsultantGearUI> d) {
    using C = ConsultantGearUI;
    d.Field("HatSlot", &C::HatSlot).Field("ClothingSlot", &C::ClothingSlot).Field("ToolSlot", &C::ToolSlot);
}

void ConsultantGearUI::Refresh() {
    // Consultant has to be set by now.
    Fill(*HatSlot, IfKnown(Consultant->HatItemState));
    Fill(*ClothingSlot, IfKnown(Consultant->ClothingItemState));
    Fill(*ToolSlot, Consultant->ToolItemState);
    // Comes last, because the slots have to be switched on or off before the rest can close up.
    if (Ref<TransformFixedSpacing> spacing = Get<TransformFixedSpacing>()) spacing->Refresh();
}
