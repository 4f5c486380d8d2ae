#pragma once

#include "engine/nav/nav_mesh.h"
#include "engine/object/object.h"

// The floor of the running scene, made from the areas and obstacles that are active in it.
class NavMeshSurface : public Component {
public:
    // What people can walk on from now on. The floor is looked at when the next question about it comes, so
    // that many changes at once cost one look.
    void Build() { isStale = true; }
    void Clear();

    const NavMesh& Mesh();
    std::optional<Vec2> NearestPoint(Vec2 point, float radius) { return Mesh().NearestPoint(point, radius); }

    void OnEnable();

private:
    NavMesh mesh;
    bool isStale = false;
};

// The floor that agents walk on: that of the surface enabled last, or none at all.
const NavMesh& CurrentNavMesh();
