/*
 * Helps to find out why an agent doesn't move. The diagnostic copies the agent's state into its
 * fields at each Update and, on request, tests for known obstacles before it sets a destination.
 * The detector compares positions at fixed intervals and adds up the time without progress. Both
 * need a NavMeshAgent on their own object.
 */
#include "game/devtools/nav_diagnostics.h"

#include "engine/log.h"
#include "engine/nav/nav_mesh_agent.h"
#include "engine/nav/nav_mesh_surface.h"

namespace {

void Fail(const std::string& reason) { LogWarning("SetDestination failed: " + reason); }

}  // namespace

void NavMeshAgentDiagnostic::Update() {
    const NavMeshAgent& agent = *Get<NavMeshAgent>();
    HasPath = agent.HasPath();
    PathStatus = EnumName(agent.PathStatus());
    Velocity = agent.Velocity();
}

void NavMeshAgentDiagnostic::TrySetDestination() {
    Object& marker = object().AddChild("DestinationQuery" + NumberText(targetPosition.x) + "_" +
                                       NumberText(targetPosition.y));
    marker.SetPosition(targetPosition);
    NavMeshAgent& agent = *Get<NavMeshAgent>();
    if (!agent.Enabled()) return Fail("NavMeshAgent is not enabled.");

    const NavMesh& floor = CurrentNavMesh();
    // A floor point within 1 of the target is near enough. The search up to 500 only finds a place
    // for the second marker.
    if (!floor.NearestPoint(targetPosition, 1)) {
        Fail("The target position is not on the NavMesh.");
        Object& nearest = marker.AddChild("Nearest");
        if (auto point = floor.NearestPoint(targetPosition, 500)) return nearest.SetPosition(*point);
    }
    if (floor.FindPath(object().Position().XY(), targetPosition).Status == NavPathStatus::PathInvalid)
        return Fail("No valid path from the agent to the target position.");
    if (!agent.IsOnMesh()) return Fail("Unknown reason.");
    agent.SetDestination(targetPosition);
    Log("SetDestination succeeded.");
}

Routine NavMeshAgentStuckDetector::Watch() {
    while (true) {
        lastPosition = object().Position().XY();
        co_await Seconds(checkInterval);
        // A single check with progress starts the count again. With the defaults of 0.5 and 2
        // seconds, the error comes at the fourth stuck check in a row and at each further one.
        timeStuck = IsStuck() ? timeStuck + checkInterval : 0;
        // The first condition keeps a stuckDuration of 0 from reporting an agent that moves.
        if (timeStuck > 0 && timeStuck >= stuckDuration) LogError("NavMeshAgent is stuck!");
    }
}

bool NavMeshAgentStuckDetector::IsStuck() const {
    const NavMeshAgent& agent = *Get<NavMeshAgent>();
    return Distance(object().Position().XY(), lastPosition) < stuckThreshold &&
           agent.PathStatus() != NavPathStatus::PathInvalid && agent.Velocity().Length() < stuckThreshold;
}
