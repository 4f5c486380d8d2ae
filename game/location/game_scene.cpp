/*
 * Answers questions about the view and keeps people on the walkable floor. UpdateNavMesh builds
 * the floor and sets hasNewFloor; the next LateUpdate clears that flag and moves workers and
 * customers to the closest floor. So several changes in one frame move people only once.
 */
#include "game/location/game_scene.h"

#include "engine/draw/camera.h"
#include "engine/nav/nav_mesh_surface.h"
#include "game/core/pool_manager.h"
#include "game/core/time_manager.h"
#include "game/location/effects/boost_text_colors.h"
#include "game/location/effects/outdoor_scene_controller.h"
#include "game/location/location_scene.h"
#include "game/people/customer_controller.h"
#include "game/people/customer_manager.h"
#include "game/people/worker_base.h"

namespace {

// In world units: a point this close to the floor counts as on it.
constexpr float OnFloor = 1;

}  // namespace

void PoolSettings::Layout(Describe<PoolSettings> d) {
    d.Field("FloatingText", &PoolSettings::FloatingText)
        .Field("UpgradeParticlePool", &PoolSettings::UpgradeParticlePool)
        .Field("OpenStationTable", &PoolSettings::OpenStationTable)
        .Field("WorkingStation", &PoolSettings::WorkingStation)
        .Field("CustomerTips", &PoolSettings::CustomerTips)
        .Field("BillsBurst", &PoolSettings::BillsBurst)
        .Field("FloatingTextColors", &PoolSettings::FloatingTextColors);
}

void GameScene::Layout(Describe<GameScene> d) {
    d.Field("ObjectPooling", &GameScene::ObjectPooling)
        .Field("Camera", &GameScene::camera)
        .Field("NavSurface", &GameScene::NavSurface)
        .Field("Outdoors", &GameScene::Outdoors);
}

void GameScene::Start() { StartTimestamp = TimeManager::Time(); }

Vec3 GameScene::ScreenCenter() const { return camera->ViewportToWorld({0.5f, 0.5f}); }

float GameScene::WorldUnitsPerPixel() const {
    // Measures between two neighbouring pixels of the bottom or top row. If 1280 pixels show 1920
    // units, the answer is 1.5.
    return Distance(camera->ScreenToWorld({0, 0}), camera->ScreenToWorld({1, 0}));
}

void GameScene::ClearNavMesh() { NavSurface->Clear(); }

void GameScene::UpdateNavMesh() {
    NavSurface->Build();
    hasNewFloor = true;
}

void GameScene::LateUpdate() {
    // The flag is cleared before anyone is moved, so a new floor asked for meanwhile is dealt with
    // in the next frame.
    if (std::exchange(hasNewFloor, false)) PutPeopleOnFloor();
}

void GameScene::PutPeopleOnFloor() {
    auto scene = LocationScene::Instance();
    // Until the location has its WorkerRoot nobody is moved, customers included.
    if (!scene || !scene->WorkerRoot) return;
    for (WorkerBase* worker : scene->WorkerRoot->AllBelow<WorkerBase>())
        worker->WarpToClosestNavMeshPoint(NavMesh::Reach);
    if (auto customers = CustomerManager::Instance())
        for (CustomerController* customer : customers->AllCustomers()) customer->WarpToClosestNavMeshPoint();
}

Vec3 GameScene::NearestPointOnNavMesh(Vec3 point) {
    auto nearest = NavSurface->NearestPoint(point.XY(), NavMesh::Reach);
    // Nothing found within Reach gives the point back as it is. So does a floor 0.6 away, while
    // one 5 away, if within Reach, gives the floor's x and y with the point's own z.
    return nearest && Distance(*nearest, point.XY()) > OnFloor ? Vec3{*nearest, point.z} : point;
}
