#include "game/location/shelf_slot.h"

void ShelfSlot::DisplayProduct(const Sprite* product, bool isPerfect) {
    productRenderer->SetSprite(product);
    if (!perfectProductRoot) return;
    perfectProductRoot->SetActive(isPerfect);
    if (auto sparkle = perfectProductRoot->Get<SpriteRenderer>()) sparkle->SortLike(*productRenderer, -1);
}

void ShelfSlot::Clear() {
    IsFilled = IsClaimed = ChefClaimed = false;
    OrderedProduct = nullptr;
    DisplayProduct(nullptr, false);
}
