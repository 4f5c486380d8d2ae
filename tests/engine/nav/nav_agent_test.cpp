/*
 * Walks an agent over a small navigation mesh and checks its path, speed and arrival.
 * SetDestination() only notes the goal; the next Step() finds the path on the mesh it is given and
 * moves along it. Until then the remaining distance is infinite, so that waiting can't be mistaken
 * for having arrived.
 */
#include "engine/nav/nav_agent.h"

#include "tests/engine/nav/shapes.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

constexpr float Frame = 1.0f / 60;

class NavAgentTest : public testing::Test {
protected:
    NavAgentTest() {
        // Ground of 600 by 300 with a block from x 200 to 300 that leaves a passage above y 200.
        mesh.Build({Rectangle(0, 0, 600, 300)}, {Rectangle(200, 0, 300, 200)});
        agent.Warp({50, 50});
        agent.Speed = 300;
        // Enough to reach full speed within a single frame.
        agent.Acceleration = 30000;
    }

    // Seconds until it arrives.
    float Walk() {
        float seconds = 0;
        // An infinite distance counts as not there yet, so the loop also takes the step that finds
        // the path. The limit of 60 seconds ends a walk that never arrives.
        for (; agent.RemainingDistance() > 0 && seconds < 60; seconds += Frame) agent.Step(mesh, Frame);
        return seconds;
    }

    NavMesh mesh;
    NavAgent agent;
};

}  // namespace

TEST_F(NavAgentTest, WalksToItsDestinationAndStopsOnIt) {
    agent.SetDestination({550, 50});
    agent.Step(mesh, Frame);
    // Over the block's two upper corners, 200 200 and 300 200: about 212 + 100 + 292. The first
    // frame covers 5 of it.
    float length = std::hypot(150.0f, 150.0f) + 100 + std::hypot(250.0f, 150.0f);
    EXPECT_FLOAT_EQ(agent.RemainingDistance(), length - 300 * Frame);
    EXPECT_NEAR(agent.Velocity().Length(), 300, 0.1f);
    EXPECT_EQ(agent.SteeringTarget(), Vec2(200, 200));

    EXPECT_NEAR(Walk(), length / 300, 0.1f);
    EXPECT_EQ(agent.Position(), Vec2(550, 50));
    agent.Step(mesh, Frame);
    EXPECT_EQ(agent.Velocity(), Vec2());
}

TEST_F(NavAgentTest, BrakesSoftlyWithALowAcceleration) {
    agent.Acceleration = 600;
    agent.SetDestination({50, 250});
    agent.Step(mesh, Frame);
    // 600 / 60 is a gain of 10 in one frame.
    EXPECT_NEAR(agent.Velocity().Length(), 10, 0.01f);
    // Speeding up over 100 units and braking over the other 100 take sqrt(200 / 600) seconds each,
    // about 1.15 together. The speed limit of 300 adds only about a hundredth.
    EXPECT_NEAR(Walk(), 2 * std::sqrt(200.0f / 600), 0.1f);
    EXPECT_EQ(agent.Position(), Vec2(50, 250));
}

TEST_F(NavAgentTest, NeverSeemsToHaveArrivedWithoutAPath) {
    EXPECT_TRUE(std::isinf(agent.RemainingDistance()));
    agent.SetDestination({100, 50});
    EXPECT_TRUE(agent.IsPathPending());
    EXPECT_TRUE(std::isinf(agent.RemainingDistance()));
    Walk();
    // The zero left from the last arrival must not show for the new goal.
    agent.SetDestination({50, 50});
    EXPECT_TRUE(std::isinf(agent.RemainingDistance()));
    agent.Stop();
    EXPECT_TRUE(std::isinf(agent.RemainingDistance()));
}

TEST_F(NavAgentTest, GoesOnToItsDestinationAfterAWarp) {
    agent.SetDestination({550, 50});
    Walk();
    // The goal outlasts both the arrival and the warp.
    agent.Warp({400, 50});
    EXPECT_GT(agent.RemainingDistance(), 0);
    Walk();
    EXPECT_EQ(agent.Position(), Vec2(550, 50));
}

TEST_F(NavAgentTest, TakesANewWayWhenTheGroundChanges) {
    agent.SetDestination({550, 50});
    agent.Step(mesh, Frame);
    // The old path led around the block; without it the goal itself is the next point to steer to.
    mesh.Build({Rectangle(0, 0, 600, 300)}, {});
    agent.Step(mesh, Frame);
    EXPECT_EQ(agent.SteeringTarget(), Vec2(550, 50));
}

TEST_F(NavAgentTest, WalksStraightWhereNoWayLeads) {
    // Two pieces of ground with a gap of 200 between them: the path ends early, and the agent
    // crosses the rest in a straight line.
    mesh.Build({Rectangle(0, 0, 200, 200), Rectangle(400, 0, 600, 200)}, {});
    agent.SetDestination({500, 100});
    agent.Step(mesh, Frame);
    EXPECT_EQ(agent.PathStatus(), NavPathStatus::PathPartial);
    Walk();
    EXPECT_EQ(agent.Position(), Vec2(500, 100));

    // This goal lies far off the ground.
    agent.SetDestination({500, 2000});
    agent.Step(mesh, Frame);
    EXPECT_EQ(agent.PathStatus(), NavPathStatus::PathInvalid);
    EXPECT_GT(agent.Velocity().y, 0);
    Walk();
    EXPECT_EQ(agent.Position(), Vec2(500, 2000));
}
