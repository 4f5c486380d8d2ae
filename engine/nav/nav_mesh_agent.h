#pragma once

#include "engine/nav/nav_agent.h"
#include "engine/object/object.h"

// Walks its object over the floor of the scene. Switched off, it forgets its destination.
class NavMeshAgent : public Component, public NavAgent {
public:
    static void Layout(Describe<NavMeshAgent> d) {
        d.Field("Speed", &NavMeshAgent::Speed).Field("Acceleration", &NavMeshAgent::Acceleration);
    }

    bool IsOnMesh() const;
    // Puts the object elsewhere; it still goes where it was going. With the agent switched off, only an
    // object that has lost the floor under its feet moves, so that new furniture doesn't nudge staff who
    // stand at theirs.
    void Warp(Vec2 point);

    void OnEnable();
    void Update();
    void OnDisable();
};
