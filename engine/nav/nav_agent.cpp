/*
 * Moves a point along a path over the mesh. SetDestination and Warp just mark the path as pending;
 * the next Step finds the way, limits the speed and walks. Step also searches again when the mesh
 * has a new version.
 */
#include "engine/nav/nav_agent.h"

#include <algorithm>
#include <cmath>

void NavAgent::SetDestination(Vec2 point) {
    if (destination == point) return;
    destination = point;
    isPending = true;
}

void NavAgent::Warp(Vec2 point) {
    position = point;
    isPending = destination.has_value();
}

void NavAgent::Stop() {
    destination.reset();
    path = {.Status = NavPathStatus::PathComplete};
    velocity = {};
    isPending = false;
}

void NavAgent::Step(const NavMesh& mesh, float seconds) {
    if (!destination || seconds <= 0) return;
    // Has to come before the braking below, as RemainingDistance is infinite while a path is
    // pending.
    if (isPending || meshVersion != mesh.Version()) FindWay(mesh);

    // No faster than what can still be braked before the end.
    float braking = std::sqrt(2 * Acceleration * RemainingDistance());
    // With the default values braking begins half a unit before the end: the root of 2 * 10000 *
    // 0.5 is 100, the full Speed.
    float speed = std::min({velocity.Length() + Acceleration * seconds, Speed, braking});
    Vec2 start = position;
    Walk(speed * seconds);
    velocity = (position - start) / seconds;
}

void NavAgent::FindWay(const NavMesh& mesh) {
    path = mesh.FindPath(position, *destination);
    if (path.Status != NavPathStatus::PathComplete) path.Add(*destination);
    nextCorner = 0;
    meshVersion = mesh.Version();
    isPending = false;
}

void NavAgent::Walk(float distance) {
    for (; nextCorner < path.Corners.size(); nextCorner++) {
        Vec2 corner = path.Corners[nextCorner].Point;
        float toCorner = Distance(position, corner);
        // Being strictly less, this also rules out a division by zero. Distance left over at a
        // corner is spent on the next stretch.
        if (distance < toCorner) {
            position += (corner - position) * (distance / toCorner);
            return;
        }
        position = corner;
        distance -= toCorner;
    }
}

float NavAgent::RemainingDistance() const {
    if (isPending || !HasPath()) return std::numeric_limits<float>::infinity();
    if (nextCorner == path.Corners.size()) return 0;
    const NavPath::Corner& next = path.Corners[nextCorner];
    return Distance(position, next.Point) + next.DistanceToEnd;
}

Vec2 NavAgent::SteeringTarget() const {
    if (isPending) return *destination;
    return nextCorner < path.Corners.size() ? path.Corners[nextCorner].Point : position;
}
