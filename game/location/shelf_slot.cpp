/*
 * Shows a product on a shelf place, and frees the place by resetting its claims, order and picture
 * together.
 */
#include "game/location/shelf_slot.h"

void ShelfSlot::DisplayProduct(const Sprite* product, bool isPerfect) {
    productRenderer->SetSprite(product);
    if (!perfectProduct) return;
    perfectProduct->SetActive(isPerfect);
    perfectProduct->SortFromSprite(*productRenderer, -1);
}

void ShelfSlot::Clear() {
    IsFilled = IsClaimed = ChefClaimed = false;
    OrderedProduct = nullptr;
    DisplayProduct(nullptr, false);
}
