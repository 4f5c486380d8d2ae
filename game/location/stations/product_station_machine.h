#pragma once

#include "engine/draw/sprite_renderer.h"

// The machine on a station's table. It carries the picture of what it makes.
class ProductStationMachine : public Component {
public:
    static void Layout(Describe<ProductStationMachine> d) {
        d.Field("IconSprites", &ProductStationMachine::IconSprites);
    }

    std::vector<Ref<SpriteRenderer>> IconSprites;

    void SetIcon(const Sprite* icon);
};
