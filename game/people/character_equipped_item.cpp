/*
 * Hangs a piece of gear under a character's sprite as a child object, placed, turned and scaled by
 * its EquipmentInfo, with a sort order for each side he can be seen from.
 */
#include "game/people/character_equipped_item.h"

#include "game/data/config/rows/equipment_setting.h"
#include "game/data/state/equipment_state.h"
#include "game/gear/equipment_info.h"
#include "game/people/character_direction_sort_order.h"

void CharacterEquippedItem::AddUnder(SpriteRenderer& parent, const Shared<EquipmentState>& item) {
    auto setting = item->Setting();
    auto info = EquipmentInfo::Of(setting);
    if (!info) return;
    Object& held = parent.object().AddChild(item->Key);
    held.Add<CharacterEquippedItem>().EquippedCostume = item;
    held.SetLocalScale(info->Scale);
    held.SetLocalPosition(info->PositionOffset);
    held.SetLocalAngle(info->Rotation);

    // A 0 in the info counts as not set and gives 1 in front and -5 behind.
    int inFront = info->FrontSortingGroupOffset ? info->FrontSortingGroupOffset : 1;
    int behind = info->BackSortingGroupOffset ? info->BackSortingGroupOffset : -5;
    // A strain gets no picture here, but still its sort orders.
    if (setting->EquipmentType != EquipmentType::Strain) {
        auto& picture = held.Add<SpriteRenderer>();
        picture.SetSprite(info->Held ? info->Held : info->Icon);
        picture.SortLike(parent, inFront);
    }
    auto& order = held.Add<CharacterDirectionSortOrder>();
    order.FrontSortOrder = inFront;
    order.BackSortOrder = behind;
}
