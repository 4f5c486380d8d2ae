#pragma once

#include "engine/nav/nav_ground.h"

#include <memory>
#include <optional>
#include <vector>

class dtNavMesh;
class dtNavMeshQuery;

enum class NavPathStatus {
    PathComplete,
    // The way ends at the closest place that can be reached.
    PathPartial,
    // Start or destination lies far from everything walkable.
    PathInvalid,
};

struct NavPath {
    struct Corner {
        Vec2 Point;
        float DistanceToEnd = 0;
    };
    NavPathStatus Status = NavPathStatus::PathInvalid;
    // From the first corner after the start to the end; empty without a path.
    std::vector<Corner> Corners;

    void Add(Vec2 point);
};

// Where people can walk in a shop, and the ways through it. People are points to it, so an obstacle includes
// the room that they keep from it. Areas and obstacles lie on the grid of its cells, else people cut their
// corners.
class NavMesh {
public:
    // How far beside the mesh a path may start or be asked to end; it then leads from or to the edge.
    static constexpr float Reach = 200;

    NavMesh();
    ~NavMesh();

    // Does nothing when the ground is the same as before.
    void Build(const std::vector<NavShape>& areas, const std::vector<NavShape>& obstacles);
    void Clear() { Build({}, {}); }
    // Another number after every change of the ground.
    int Version() const { return version; }

    std::optional<Vec2> NearestPoint(Vec2 point, float radius) const;
    NavPath FindPath(Vec2 from, Vec2 to) const;

private:
    struct Place;
    struct Free {
        void operator()(dtNavMesh* mesh) const;
        void operator()(dtNavMeshQuery* query) const;
    };
    std::optional<Place> NearestPlace(Vec2 point, float radius) const;

    NavGround ground;
    int version = 0;
    std::unique_ptr<dtNavMesh, Free> mesh;
    std::unique_ptr<dtNavMeshQuery, Free> query;
};
