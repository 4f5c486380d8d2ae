/*
 * Swaps the scene's art for the current location's skin, at the start and after each change of
 * location. The skin arrives by callback; then the old art goes, the new is placed and the camera
 * fitted to it, and a routine rebuilds the nav mesh. Only after that is hasInitialized true again.
 */
#include "game/location/scene_art_manager.h"

#include "engine/draw/camera.h"
#include "engine/routine/routine.h"
#include "game/core/box_collider.h"
#include "game/core/game_events.h"
#include "game/location/draggable_camera.h"
#include "game/location/game_scene.h"
#include "game/location/location_scene.h"
#include "game/location/location_skin.h"
#include "game/location/location_skin_manager.h"

namespace {

constexpr float BesideView = 20;

void FitCamera(const LocationScene& scene) {
    Camera& camera = *GameAccess::gameScene()->camera;
    Box bounds = scene.ScrollCollider()->WorldBox();
    // The view is narrower than the scroll area: a box 120 wide gives a view of 100.
    camera.SetWidth(bounds.Size().x - BesideView);
    camera.object().SetPosition(bounds.Centre());
    if (auto drag = camera.Get<DraggableCamera>()) {
        drag->rootBoundsCollider = scene.ScrollCollider();
        drag->SetEnabled(scene.ScrollCollider()->Enabled());
    }
}

}  // namespace

void SceneArtManager::Start() {
    RefreshSkin();
    GameEvents::OnLocationChanged.Add(this, &SceneArtManager::RefreshSkin);
}

void SceneArtManager::RefreshSkin() {
    hasInitialized = false;
    locationSkinManager()->GetCurrentLocationSkinAsync([this](Ref<LocationSkin> skin) {
        // Without a skin the old art stays, and hasInitialized stays false.
        if (skin) Show(*skin);
    });
}

void SceneArtManager::Show(const LocationSkin& skin) {
    SceneArtRoot->DestroyChildren();
    Object& art = Copy(*skin.SceneArt.Find(), *SceneArtRoot);
    art.SetLocalScale(1);
    art.SetPosition(Vec3{});
    FitCamera(*art.Get<LocationScene>());
    // Ends a build that still waits from an earlier skin, so that only the latest one finishes.
    StopAllRoutines();
    StartRoutine(BuildFloor());
}

Routine SceneArtManager::BuildFloor() {
    co_await NextFrame();
    gameScene()->ClearNavMesh();
    gameScene()->UpdateNavMesh();
    hasInitialized = true;
}
