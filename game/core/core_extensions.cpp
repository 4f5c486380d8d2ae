/*
 * Rounds whole numbers and compares an object's place with its parent's child count.
 */
#include "game/core/core_extensions.h"

#include "game/core/number_helper.h"

int CoreExtensions::RoundToNearest(int number, int nearest) {
    return NumberHelper::RoundToNearestMultiple(number, nearest);
}

bool CoreExtensions::IsLastSibling(const Object& object) {
    // The object must have a parent. Indices start at 0, so the last of three has 2.
    return object.Index() == object.Parent()->ChildCount() - 1;
}
