/*
 * Moves outdoor things sideways frame by frame and destroys them past the street's ends, if they
 * are set to go. OnEmitted settles speed and look beforehand.
 */
#include "game/location/effects/outdoor_scene_element.h"

#include "engine/data/random.h"
#include "engine/object/world.h"
#include "game/core/asset_manager.h"
#include "game/location/effects/outdoor_scene_controller.h"
#include "game/location/game_scene.h"

bool OutdoorSceneElement::IsOutOfBounds() const {
    auto street = gameScene() ? gameScene()->Outdoors : nullptr;
    float x = object().Position().x;
    // With no scene or no street there are no ends, so nothing is ever out of bounds.
    return street && (x < street->MinX() || x > street->MaX());
}

void MovingOutdoorElement::OnEmitted() { Speed += GlobalRandom().Real(-SpeedVariance, SpeedVariance); }

void MovingOutdoorElement::MoveByTime(float t) {
    object().SetPosition(object().Position() + Vec3{Speed * t, 0});
}

void MovingOutdoorElement::Update() {
    MoveByTime(world().Frame().SmoothDelta);
    if (DestroyWhenOutOfBounds && IsOutOfBounds()) object().Destroy();
}

void DynamicOutdoorElement::OnEmitted() {
    MovingOutdoorElement::OnEmitted();
    // The look becomes a child and so travels along. If no template has that name, the element
    // still moves, just without it.
    if (auto look = assetManager()->FindPrefab(PrefabName)) Copy(*look, object());
}
