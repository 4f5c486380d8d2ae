/*
 * Keeps an object and its agent at the same place. Update first takes over a position set from
 * outside, then steps the agent and writes the result back.
 */
#include "engine/nav/nav_mesh_agent.h"

#include "engine/nav/nav_mesh_surface.h"
#include "engine/object/world.h"

bool NavMeshAgent::IsOnMesh() const {
    return CurrentNavMesh().NearestPoint(object().Position().XY(), 1).has_value();
}

void NavMeshAgent::Warp(Vec2 point) {
    if (!Running() && IsOnMesh()) return;
    object().SetPosition(point);
    NavAgent::Warp(point);
}

void NavMeshAgent::OnEnable() { NavAgent::Warp(object().Position().XY()); }

void NavMeshAgent::Update() {
    constexpr float Rounding = 0.01f;
    Vec2 place = object().Position().XY();
    // Differences within Rounding are ignored, since a warp makes the agent search for its path
    // again.
    if (Distance(place, Position()) > Rounding) NavAgent::Warp(place);  // someone else has moved the object
    if (!Destination()) return;
    Step(CurrentNavMesh(), world().Frame().Delta);
    if (Position() != place) object().SetPosition(Position());
}

void NavMeshAgent::OnDisable() { Stop(); }
