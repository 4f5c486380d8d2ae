/*
 * Builds the mesh only when asked: Mesh() gathers the shapes of enabled markers if Build has
 * marked it stale. CurrentNavMesh answers through the surface enabled last.
 */
#include "engine/nav/nav_mesh_surface.h"

#include "engine/nav/nav_marker.h"
#include "engine/object/world.h"

namespace {

Ref<NavMeshSurface> latest;

template <class Marker>
std::vector<NavShape> Shapes() {
    std::vector<NavShape> shapes;
    for (Marker* marker : world().FindAll<Marker>())
        if (marker->Enabled()) shapes.push_back(marker->Shape());
    return shapes;
}

}  // namespace

void NavMeshSurface::Clear() {
    mesh.Clear();
    // Drops a waiting Build too, which would otherwise fill the mesh again.
    isStale = false;
}

const NavMesh& NavMeshSurface::Mesh() {
    if (isStale) mesh.Build(Shapes<NavArea>(), Shapes<NavObstacle>());
    isStale = false;
    return mesh;
}

void NavMeshSurface::OnEnable() { latest = this; }

const NavMesh& CurrentNavMesh() {
    static const NavMesh none;
    return latest ? latest->Mesh() : none;
}
