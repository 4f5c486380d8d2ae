/*
 * Sets one picture on the icon renderers, then refits, since the scale depends on the picture's
 * size.
 */
#include "game/location/stations/product_station_machine.h"

#include "game/location/sprite_resize_to_collider.h"

void ProductStationMachine::SetIcon(const Sprite* icon) {
    for (auto& renderer : IconSprites)
        if (renderer) renderer->SetSprite(icon);
    if (auto fit = Get<SpriteResizeToCollider>()) fit->Resize();
}
