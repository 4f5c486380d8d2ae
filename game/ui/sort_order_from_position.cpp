/*
 * Turns an object's height in the world into a sorting order in each frame, and once in Wake so
 * that the order is there from the start.
 */
#include "game/ui/sort_order_from_position.h"

void SortOrderFromPosition::Wake() {
    if (!Group) Group = Get<SortingGroup>();
    if (!Renderer) Renderer = Get<SpriteRenderer>();
    Update();
}

void SortOrderFromPosition::Update() {
    float y = object().Position().y + PositionOffsetForSort.y;
    // With the default multiplier y = 35 gives -3 and y = 12 gives -1, so the lower one is in
    // front. Heights within the same ten units share an order.
    int order = BaseSortOrder + int(std::ceil(y * YMultiplier));
    if (SortingGroup* group = Group) group->Order = order;
    if (SpriteRenderer* sprite = Renderer) sprite->Order = order;
}
