/*
 * Builds a navigation mesh from the walkable ground with Recast and answers questions about it
 * with Detour. Build makes the grid, Polygons turns it into polygons and NewMesh into Detour's
 * mesh, on which the query works. NearestPlace puts a point onto the mesh, and FindPath uses it
 * for both ends before it asks for polygons and then for corners. When there is no query, after an
 * empty or failed build, lookups find nothing and paths are invalid.
 */
#include "engine/nav/nav_mesh.h"

#include "engine/log.h"

#include <DetourNavMesh.h>
#include <DetourNavMeshBuilder.h>
#include <DetourNavMeshQuery.h>
#include <Recast.h>

#include <algorithm>
#include <array>

namespace {

// The libraries think in three dimensions with y for the height; the shop is their floor.
using Point3 = std::array<float, 3>;
Point3 ToFloor(Vec2 p) { return {p.x, 0, p.y}; }
Vec2 FromFloor(const float* p) { return {p[0], p[2]}; }

constexpr int CornersAPolygon = 6;
constexpr int LongestPath = 512;  // polygons

// A deleter without state, so that each early return below frees what Recast has allocated.
template <auto Function>
struct FreeWith {
    void operator()(auto* what) const { Function(what); }
};

const dtQueryFilter& AllAreas() {
    static const dtQueryFilter filter;
    return filter;
}

// Throws nothing and logs nothing: gives no mesh when a step fails, which only happens without memory.
std::unique_ptr<rcPolyMesh, FreeWith<rcFreePolyMesh>> Polygons(const NavGround& ground) {
    constexpr int Headroom = 2, Climb = 1;
    // Free spots smaller than a person, left between furniture, would only trap people.
    constexpr int SmallestIsland = 25, MergedRegion = 400;
    constexpr float LargestDeviation = 0.5f;

    rcContext context(false);
    std::unique_ptr<rcHeightfield, FreeWith<rcFreeHeightField>> field(rcAllocHeightfield());
    std::unique_ptr<rcCompactHeightfield, FreeWith<rcFreeCompactHeightfield>> compact(
        rcAllocCompactHeightfield());
    std::unique_ptr<rcContourSet, FreeWith<rcFreeContourSet>> contours(rcAllocContourSet());
    std::unique_ptr<rcPolyMesh, FreeWith<rcFreePolyMesh>> polygons(rcAllocPolyMesh());

    Point3 min = ToFloor(ground.Min), max = ToFloor(ground.Max());
    // The floor is flat, so the field needs just enough height for the headroom above it.
    max[1] = Headroom;
    if (!rcCreateHeightfield(&context, *field, ground.Width, ground.Height, min.data(), max.data(),
                             NavGround::CellSize, 1))
        return nullptr;
    // The running cell index relies on IsFree being stored row by row, with x changing fastest.
    for (int y = 0, cell = 0; y < ground.Height; y++)
        for (int x = 0; x < ground.Width; x++, cell++)
            if (ground.IsFree[cell]) rcAddSpan(&context, *field, x, y, 0, 1, RC_WALKABLE_AREA, Climb);

    // The order is fixed, as each stage reads what the one before has made; the first failure
    // skips the rest.
    bool isBuilt = rcBuildCompactHeightfield(&context, Headroom, Climb, *field, *compact) &&
                   rcBuildDistanceField(&context, *compact) &&
                   rcBuildRegions(&context, *compact, 0, SmallestIsland, MergedRegion) &&
                   rcBuildContours(&context, *compact, LargestDeviation, 0, *contours) &&
                   rcBuildPolyMesh(&context, *contours, CornersAPolygon, *polygons);
    return isBuilt && polygons->npolys > 0 ? std::move(polygons) : nullptr;
}

dtNavMesh* NewMesh(const rcPolyMesh& polygons) {
    // Detour's default filter passes over polygons whose flags are all zero, so each one needs a
    // bit set.
    std::vector<unsigned short> flags(polygons.npolys, 1);
    dtNavMeshCreateParams params{};
    params.verts = polygons.verts;
    params.vertCount = polygons.nverts;
    params.polys = polygons.polys;
    params.polyAreas = polygons.areas;
    params.polyFlags = flags.data();
    params.polyCount = polygons.npolys;
    params.nvp = polygons.nvp;
    params.walkableHeight = 2;
    params.walkableClimb = 1;
    std::copy_n(polygons.bmin, 3, params.bmin);
    std::copy_n(polygons.bmax, 3, params.bmax);
    params.cs = polygons.cs;
    params.ch = polygons.ch;
    params.buildBvTree = true;

    unsigned char* data = nullptr;
    int size = 0;
    if (!dtCreateNavMeshData(&params, &data, &size)) return nullptr;
    dtNavMesh* mesh = dtAllocNavMesh();
    // With DT_TILE_FREE_DATA the mesh takes over the data once init succeeds. After a failure it
    // still belongs to this function and is freed here.
    if (dtStatusSucceed(mesh->init(data, size, DT_TILE_FREE_DATA))) return mesh;
    dtFree(data);
    dtFreeNavMesh(mesh);
    return nullptr;
}

}  // namespace

void NavPath::Add(Vec2 point) {
    float stretch = Corners.empty() ? 0 : Distance(Corners.back().Point, point);
    // Keeps each distance measured to the newest end. Points at 0, 3 and 7 on a line end up with
    // 7, 4 and 0. The status is left alone.
    for (Corner& corner : Corners) corner.DistanceToEnd += stretch;
    Corners.push_back({point});
}

// A point on the mesh with the polygon that holds it, since Detour's searches start from polygons.
struct NavMesh::Place {
    dtPolyRef Polygon;
    Vec2 Point;
};

// Defined here so that the header gets by with forward declarations of Detour's types.
void NavMesh::Free::operator()(dtNavMesh* mesh) const { dtFreeNavMesh(mesh); }
void NavMesh::Free::operator()(dtNavMeshQuery* query) const { dtFreeNavMeshQuery(query); }

NavMesh::NavMesh() = default;
NavMesh::~NavMesh() = default;

void NavMesh::Build(const std::vector<NavShape>& areas, const std::vector<NavShape>& obstacles) {
    NavGround newGround = NavGround::From(areas, obstacles);
    // An unchanged ground keeps its version, so agents don't search for their way again.
    if (newGround == ground) return;
    ground = std::move(newGround);
    // Counts up even if the build below fails, so that agents drop paths made on the old ground.
    version++;
    // The query points into the mesh, so it goes first.
    query.reset();
    mesh.reset();

    auto polygons = Polygons(ground);
    if (!polygons) return;
    mesh.reset(NewMesh(*polygons));
    if (!mesh) return LogError("NavMesh.Build: the floor is too large or too broken up");
    query.reset(dtAllocNavMeshQuery());
    query->init(mesh.get(), 2048);
}

std::optional<NavMesh::Place> NavMesh::NearestPlace(Vec2 point, float radius) const {
    if (!query) return std::nullopt;
    Point3 centre = ToFloor(point), reach{radius, 10, radius}, nearest;
    dtPolyRef polygon = 0;
    query->findNearestPoly(centre.data(), reach.data(), &AllAreas(), &polygon, nearest.data());
    if (!polygon) return std::nullopt;
    Vec2 found = FromFloor(nearest.data());
    // Detour searches a box, whose corners lie further off than the radius. With a radius of 10, a
    // point 8 away on both axes is about 11.3 away and is turned down here.
    if (Distance(found, point) > radius) return std::nullopt;
    return Place{polygon, found};
}

std::optional<Vec2> NavMesh::NearestPoint(Vec2 point, float radius) const {
    auto place = NearestPlace(point, radius);
    return place ? std::optional(place->Point) : std::nullopt;
}

NavPath NavMesh::FindPath(Vec2 from, Vec2 to) const {
    NavPath path;
    auto start = NearestPlace(from, Reach), end = NearestPlace(to, Reach);
    // The path is still PathInvalid and without corners here.
    if (!start || !end) return path;

    Point3 a = ToFloor(start->Point), b = ToFloor(end->Point);
    std::array<dtPolyRef, LongestPath> polygons;
    int polygonCount = 0;
    // If the end can't be reached, Detour gives the way to the polygon nearest to it that it
    // found. The last polygon then differs from the end's, which makes the path partial, as does a
    // way cut off at LongestPath.
    query->findPath(start->Polygon, end->Polygon, a.data(), b.data(), &AllAreas(), polygons.data(),
                    &polygonCount, LongestPath);
    if (polygonCount == 0) return path;
    path.Status =
        polygons[polygonCount - 1] == end->Polygon ? NavPathStatus::PathComplete : NavPathStatus::PathPartial;

    std::array<Point3, LongestPath> corners;
    int cornerCount = 0;
    // Pulls the way tight through the row of polygons. On a partial path Detour moves the end to
    // the edge of the last polygon. The corners are written as one flat run of floats, three to a
    // point.
    query->findStraightPath(a.data(), b.data(), polygons.data(), polygonCount, corners[0].data(), nullptr,
                            nullptr, &cornerCount, LongestPath);
    // The first corner is the start itself; someone beside the mesh has to step onto it first.
    for (int i = Distance(from, start->Point) > 1 ? 0 : 1; i < cornerCount; i++)
        path.Add(FromFloor(corners[i].data()));
    // A path that was found therefore has at least one corner, which is how NavAgent::HasPath
    // tells it from none.
    if (path.Corners.empty()) path.Add(end->Point);  // already there
    return path;
}
