/*
 * Scales evenly by the smaller ratio: a 200 by 100 picture in a 100 by 100 box gets 0.5.
 */
#include "game/location/sprite_resize_to_collider.h"

void SpriteResizeToCollider::Fit(Ref<SpriteRenderer> renderer, Ref<BoxCollider> room) {
    if (!renderer || !room || !renderer->sprite()) return;
    Vec2 size = renderer->sprite()->Size;
    renderer->object().SetLocalScale(std::min(room->Size.x / size.x, room->Size.y / size.y));
}
