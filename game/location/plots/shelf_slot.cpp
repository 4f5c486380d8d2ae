/*
 * Puts a product or bud picture into a slot and resets the slot for its next use.
 */
#include "game/location/plots/shelf_slot.h"

#include "game/location/plots/trimmed_bud_info.h"

void ShelfSlot::DisplayProduct(const Sprite* product, bool isPerfect) {
    productRenderer->SetSprite(product);
    // The mark for perfect products is optional.
    if (!perfectProduct) return;
    perfectProduct->SetActive(isPerfect);
    perfectProduct->SortFromSprite(*productRenderer, -1);
}

void ShelfSlot::DisplayWeed(const Shared<TrimmedBudInfo>& bud) {
    TrimmedBud = bud;
    DisplayProduct(bud->Picture(), bud->IsPerfect);
}

void ShelfSlot::Clear() {
    // A ChefClaimed left set would make the order shelf pass over the next ticket here.
    IsFilled = IsClaimed = ChefClaimed = false;
    OrderedProduct = nullptr;
    TrimmedBud = nullptr;
    DisplayProduct(nullptr, false);
}
