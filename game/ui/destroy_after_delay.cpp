/*
 * Adds up frame time and destroys its object once Delay is reached.
 */
#include "game/ui/destroy_after_delay.h"

#include "engine/object/world.h"

void DestroyAfterDelay::Update() {
    age += world().Frame().Delta;
    if (age >= Delay) object().Destroy();
}
