#pragma once

#include "engine/data/shared.h"
#include "engine/draw/sprite_renderer.h"
#include "game/location/effects/perfect_product_particle.h"
#include "game/people/customer_request_info.h"

struct TrimmedBudInfo;

// Room for one thing on a shelf, and what is known about it.
class ShelfSlot : public Component {
public:
    static void Layout(Describe<ShelfSlot> d) {
        d.Field("ProductRenderer", &ShelfSlot::productRenderer)
            .Field("PerfectProduct", &ShelfSlot::perfectProduct);
    }

    bool IsFilled = false;     // something lies here
    bool IsClaimed = false;    // someone counts on it
    bool ChefClaimed = false;  // the ticket has been taken on
    Shared<OrderedProductInfo> OrderedProduct;
    Shared<TrimmedBudInfo> TrimmedBud;  // that lies here, or that the product is made of

    int SlotId() const { return object().Index(); }

    void DisplayProduct(const Sprite* product, bool isPerfect);
    void DisplayWeed(const Shared<TrimmedBudInfo>& bud);
    void Clear();

    void Wake() { DisplayProduct(nullptr, false); }

private:
    Ref<SpriteRenderer> productRenderer;
    Ref<PerfectProductParticle> perfectProduct;
};
