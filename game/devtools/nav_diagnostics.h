#pragma once

#include "engine/object/object.h"
#include "engine/routine/routine.h"

// Shows what the walker on its object is doing, and tells why he doesn't get to a place.
class NavMeshAgentDiagnostic : public Component {
public:
    static void Layout(Describe<NavMeshAgentDiagnostic> d) {
        d.Field("TargetPosition", &NavMeshAgentDiagnostic::targetPosition)
            .Action("TrySetDestination", &NavMeshAgentDiagnostic::TrySetDestination);
    }

    Vec2 targetPosition;
    bool HasPath = false;
    std::string PathStatus;
    Vec2 Velocity;

    // Sends him to the target and logs how that went. A marker stays there, and for a target beside the floor
    // another at the nearest place on it.
    void TrySetDestination();

    void Update();
};

// Logs an error for as long as the walker on its object stands still although he has a way.
class NavMeshAgentStuckDetector : public Component {
public:
    static void Layout(Describe<NavMeshAgentStuckDetector> d) {
        using D = NavMeshAgentStuckDetector;
        d.Field("CheckInterval", &D::checkInterval)
            .Field("StuckThreshold", &D::stuckThreshold)
            .Field("StuckDuration", &D::stuckDuration);
    }

    void Start() { StartRoutine(Watch()); }

private:
    Routine Watch();
    bool IsStuck() const;

    float checkInterval = 0.5f, stuckDuration = 2;  // seconds
    float stuckThreshold = 0.1f;
    Vec2 lastPosition;
    float timeStuck = 0;
};
