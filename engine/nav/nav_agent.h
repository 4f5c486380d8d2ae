#pragma once

#include "engine/nav/nav_mesh.h"

#include <limits>

// Someone on the way to a place: follows the path round the furniture, turns at once, never steps past the
// end, and takes no notice of others. Where no path leads, the last stretch is walked in a straight line,
// since nobody in a shop can do anything but arrive.
class NavAgent {
public:
    float Speed = 100;  // units a second
    float Acceleration = 10000;

    Vec2 Position() const { return position; }
    const std::optional<Vec2>& Destination() const { return destination; }
    void SetDestination(Vec2 point);
    // Puts the agent elsewhere. It still wants to go where it was going.
    void Warp(Vec2 point);
    // Forgets the destination.
    void Stop();

    void Step(const NavMesh& mesh, float seconds);

    // The next step looks for the way.
    bool IsPathPending() const { return isPending; }
    bool HasPath() const { return !path.Corners.empty(); }
    NavPathStatus PathStatus() const { return path.Status; }
    // Along the path; endless while there is none, so that nobody without a way seems to have arrived.
    float RemainingDistance() const;
    Vec2 Velocity() const { return velocity; }
    // The corner that it walks towards.
    Vec2 SteeringTarget() const;

private:
    void FindWay(const NavMesh& mesh);
    void Walk(float distance);

    Vec2 position, velocity;
    std::optional<Vec2> destination;
    NavPath path{.Status = NavPathStatus::PathComplete};
    size_t nextCorner = 0;
    int meshVersion = 0;
    bool isPending = false;
};
