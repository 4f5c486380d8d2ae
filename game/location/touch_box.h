#pragma once

#include "game/core/box_collider.h"

// Where a finger meets something of the shop: what is touched is the touchable thing on its object or the
// nearest one above.
class TouchBox : public BoxCollider {
public:
    // The one nearest to the player at this place; of things equally near the one that stands in front.
    static Ref<TouchBox> At(Vec2 worldPosition);

    void OnEnable() { all.push_back(this); }
    void OnDisable() { std::erase(all, this); }

private:
    static inline std::vector<TouchBox*> all;
};
