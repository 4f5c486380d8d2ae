#include "game/people/blinking.h"

#include "engine/data/random.h"
#include "engine/object/world.h"

void Blinking::Update() {
    static Random moments(1);  // not the game's: nobody's luck hangs on an eye
    double now = world().Frame().Now;
    if (now < nextChange) return;
    if (nextChange > 0) isShut = !isShut;
    object().SetLocalScale({1, isShut ? 0.1f : 1.f});
    nextChange = now + (isShut ? 0.12 : moments.Real(1.5, 5.0));
}
