/*
 * Makes a box of no size the camera's bounds, and does so again after each change of location or
 * skin, since either may bring other bounds.
 */
#include "game/location/game_scrolling_area.h"

#include "engine/draw/camera.h"
#include "game/core/box_collider.h"
#include "game/core/game_events.h"
#include "game/location/draggable_camera.h"
#include "game/location/game_scene.h"

void GameScrollingArea::Start() {
    GameEvents::OnLocationChanged.Add(this, &GameScrollingArea::RefreshSize);
    GameEvents::OnLocationSkinInstantiated.Add(this, &GameScrollingArea::RefreshSize);
    RefreshSize();
}

void GameScrollingArea::RefreshSize() {
    auto& box = object().GetOrAdd<BoxCollider>();
    box.Offset = box.Size = {};
    // The camera keeps a pointer to this box, so the box has to stay for as long as the camera
    // uses it.
    gameScene()->camera->Get<DraggableCamera>()->rootBoundsCollider = &box;
}
