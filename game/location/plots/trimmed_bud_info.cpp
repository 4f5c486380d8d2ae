/*
 * Looks up a bud's picture by its strain; null without looks.
 */
#include "game/location/plots/trimmed_bud_info.h"

#include "game/gear/equipment_info.h"

const Sprite* TrimmedBudInfo::Picture() const {
    auto looks = EquipmentInfo::OfItem(Weed);
    return looks ? looks->BudImage : nullptr;
}
