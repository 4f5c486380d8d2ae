/*
 * Checks how an agent carries its object over a floor where an obstacle can appear during the
 * walk. The fixture puts a surface, a table and an agent into the shared world, and the tests
 * alternate between changing that world and letting frames pass. The ground is taken anew by
 * surface.Build(), so ShowTable follows the activation with a build. The destructor clears the
 * world for the next test.
 */
#include "engine/nav/nav_mesh_agent.h"

#include "engine/engine.h"
#include "engine/nav/components.h"
#include "engine/nav/nav_marker.h"
#include "engine/nav/nav_mesh_surface.h"
#include "engine/object/world.h"

#include <gtest/gtest.h>

namespace {

// A room of 600 by 400 units with a table in the middle that can be shown.
class NavMeshAgentTest : public testing::Test {
protected:
    NavMeshAgentTest() {
        RegisterNavComponents();
        Object& floor = Make("Floor", {300, 200});
        floor.Add<NavArea>().Size = {600, 400};
        // The scale counts for the obstacle: 100 by 100 at scale 2 blocks x from 200 to 400 and y
        // from 100 to 300.
        table.SetLocalScale(2);
        table.Add<NavObstacle>().Size = {100, 100};
        table.SetActive(false);
        surface.Build();
        agent.Speed = 300;
    }
    ~NavMeshAgentTest() override { world().Clear(); }

    static Object& Make(const char* name, Vec2 place) {
        Object& object = world().Scene().AddChild(name);
        object.SetPosition(place);
        return object;
    }
    static void Run(float seconds) {
        for (float t = 0; t < seconds; t += 1.0f / 60) Frame(1.0 / 60);
    }
    void ShowTable() {
        table.SetActive(true);
        surface.Build();
    }
    Vec2 Place() const { return agent.object().Position().XY(); }

    NavMeshSurface& surface = world().Scene().AddChild("Surface").Add<NavMeshSurface>();
    Object& table = Make("Table", {300, 200});
    NavMeshAgent& agent = Make("Worker", {50, 200}).Add<NavMeshAgent>();
};

}  // namespace

TEST_F(NavMeshAgentTest, WalksItsObjectRoundWhatIsInTheWay) {
    agent.SetDestination({550, 200});
    // Half a second at speed 300 is about 150 units, so the worker is near x 200, right at the
    // table's edge, when the table appears.
    Run(0.5f);
    EXPECT_EQ(Place().y, 200);
    ShowTable();
    Run(0.1f);
    EXPECT_NE(Place().y, 200);
    Run(3);
    EXPECT_EQ(Place(), Vec2(550, 200));
    EXPECT_EQ(agent.RemainingDistance(), 0);
}

TEST_F(NavMeshAgentTest, GoesOnFromWhereItsObjectIsPut) {
    agent.SetDestination({50, 300});
    Run(0.1f);
    agent.object().SetPosition(Vec2(500, 300));
    Run(0.1f);
    EXPECT_LT(Place().x, 500);
    EXPECT_EQ(Place().y, 300);
}

TEST_F(NavMeshAgentTest, StaffAtTheirTablesMoveOnlyWhenTheFloorIsGone) {
    agent.SetEnabled(false);
    // A switched-off agent ignores Warp while it stands on the floor, but obeys it below, where
    // the table has taken the floor from under it.
    agent.Warp({60, 210});
    EXPECT_EQ(Place(), Vec2(50, 200));

    agent.object().SetPosition(Vec2(210, 200));
    ShowTable();
    EXPECT_FALSE(agent.IsOnMesh());
    agent.Warp(*surface.NearestPoint(Place(), 200));
    EXPECT_EQ(Place(), Vec2(200, 200));
}

TEST_F(NavMeshAgentTest, ForgetsItsDestinationWhenSwitchedOff) {
    agent.SetDestination({550, 200});
    Run(0.1f);
    agent.SetEnabled(false);
    agent.SetEnabled(true);
    Vec2 place = Place();
    Run(0.1f);
    EXPECT_EQ(Place(), place);
    EXPECT_FALSE(agent.HasPath());
}

TEST_F(NavMeshAgentTest, AClearedFloorHasNoPoints) {
    EXPECT_TRUE(surface.NearestPoint({300, 200}, 1));
    // The radius of 1000 reaches past the whole room, so the empty result comes from the missing
    // floor and not from the range.
    surface.Clear();
    EXPECT_FALSE(surface.NearestPoint({300, 200}, 1000));
}
