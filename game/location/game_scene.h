#pragma once

#include "game/core/singleton.h"

class BoostTextColors;
class Camera;
class NavMeshSurface;
class OutdoorSceneController;
class PoolManager;

// The pools of what comes and goes in a shop all the time.
struct PoolSettings {
    Ref<PoolManager> FloatingText, UpgradeParticlePool, OpenStationTable, WorkingStation, CustomerTips,
        BillsBurst;
    Ref<BoostTextColors> FloatingTextColors;

    static void Layout(Describe<PoolSettings> d);
};

// What all locations share: the camera, the pools and the floor that people walk on.
class GameScene : public Singleton<GameScene> {
public:
    static void Layout(Describe<GameScene> d);

    PoolSettings ObjectPooling;
    Ref<Camera> camera;
    Ref<NavMeshSurface> NavSurface;
    Ref<OutdoorSceneController> Outdoors;
    int64_t StartTimestamp = 0;  // of the game's clock

    // The middle of what the player sees.
    Vec3 ScreenCenter() const;
    float WorldUnitsPerPixel() const;

    void ClearNavMesh();
    // To be called whenever furniture has come or gone. The floor is looked at again once, before anyone next
    // walks on it, and whoever has lost the ground under his feet is put back onto it.
    void UpdateNavMesh();
    // The point itself when it lies on the floor or far away from it.
    Vec3 NearestPointOnNavMesh(Vec3 point);

    void Start();
    void LateUpdate();

private:
    void PutPeopleOnFloor();

    bool hasNewFloor = false;
};
