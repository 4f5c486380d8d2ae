/*
 * Each frame puts the element back home, then shifts it by whatever the HUD asks for.
 */
#include "game/location/effects/stays_beside_hud.h"

#include "game/ui/hud/hud_controller.h"

void StaysBesideHUD::Wake() { home = object().LocalPosition(); }

void StaysBesideHUD::LateUpdate() {
    // The way must be measured from home, or the element would never return once the HUD gives
    // way.
    object().SetLocalPosition(home);
    Vec2 way = HUDController::Instance()->WayToFreeArea(object().rect().WorldBox());
    object().SetPosition(object().Position().XY() + way);
}
