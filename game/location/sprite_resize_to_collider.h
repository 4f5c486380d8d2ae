#pragma once

#include "engine/draw/sprite_renderer.h"
#include "game/core/box_collider.h"

// Keeps a picture of any size within the room made for it.
class SpriteResizeToCollider : public Component {
public:
    static void Layout(Describe<SpriteResizeToCollider> d) {
        d.Field("SpriteRenderer", &SpriteResizeToCollider::Renderer)
            .Field("BoxCollider", &SpriteResizeToCollider::Room);
    }

    Ref<SpriteRenderer> Renderer;
    Ref<BoxCollider> Room;

    void Resize() { Fit(Renderer, Room); }
    // Scales the picture evenly so that it just fits. Without one of the two nothing happens.
    static void Fit(Ref<SpriteRenderer> renderer, Ref<BoxCollider> room);
};
