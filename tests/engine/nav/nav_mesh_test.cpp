/*
 * Checks the mesh by itself, without a world or objects. Build takes the outlines of floors and of
 * obstacles, and FindPath and NearestPoint are then asked about the result. The expected values
 * follow from plain geometry, so they can be worked out from the shapes in each test. Points
 * strips a path down to its corner places for comparison.
 */
#include "engine/nav/nav_mesh.h"

#include "tests/engine/nav/shapes.h"

#include <gmock/gmock.h>

using testing::ElementsAre;
using testing::Eq;
using testing::Optional;

namespace {

std::vector<Vec2> Points(const NavPath& path) {
    std::vector<Vec2> points;
    for (const auto& corner : path.Corners) points.push_back(corner.Point);
    return points;
}

}  // namespace

TEST(NavMeshTest, LeadsRoundObstaclesAlongTheirCorners) {
    NavMesh mesh;
    mesh.Build({Rectangle(0, 0, 600, 300)}, {Rectangle(200, 0, 300, 200)});

    NavPath path = mesh.FindPath({50, 50}, {550, 50});
    EXPECT_EQ(path.Status, NavPathStatus::PathComplete);
    // The start is not among the corners, but the destination is the last of them.
    EXPECT_THAT(Points(path), ElementsAre(Vec2(200, 200), Vec2(300, 200), Vec2(550, 50)));
    // From (300, 200) to (550, 50) is 250 across and 150 down, after 100 along the table's top
    // edge.
    EXPECT_FLOAT_EQ(path.Corners[0].DistanceToEnd, 100 + std::hypot(250.0f, 150.0f));
    EXPECT_EQ(path.Corners[2].DistanceToEnd, 0);

    EXPECT_THAT(Points(mesh.FindPath({50, 50}, {50, 50})), ElementsAre(Vec2(50, 50)));
}

TEST(NavMeshTest, TakesTurnedShapesAndSeveralRooms) {
    NavMesh mesh;
    // Two rooms that share a door, and a table that stands askew in the second.
    mesh.Build({Rectangle(-300, -100, 0, 100), Rectangle(0, -20, 50, 20), Rectangle(50, -200, 450, 200)},
               {{{250, -100}, {350, 0}, {250, 100}, {150, 0}}});
    EXPECT_EQ(mesh.FindPath({-250, 80}, {400, 150}).Status, NavPathStatus::PathComplete);
    // The middle of the diamond is about 71 units from its sides (100 / √2), so a radius of 40
    // finds no floor.
    EXPECT_FALSE(mesh.NearestPoint({250, 0}, 40));
    EXPECT_THAT(mesh.NearestPoint({180, 80}, 1), Optional(Vec2(180, 80)));
    // Both rooms are 25 units away and the door's edge 40, so a radius of 24 just misses them.
    EXPECT_FALSE(mesh.NearestPoint({25, 60}, 24));
}

TEST(NavMeshTest, FindsTheNearestPointWithinARadius) {
    NavMesh mesh;
    EXPECT_FALSE(mesh.NearestPoint({0, 0}, 1000));
    mesh.Build({Rectangle(0, 0, 400, 400)}, {});
    EXPECT_THAT(mesh.NearestPoint({100.5f, 33}, 1), Optional(Vec2(100.5f, 33)));
    EXPECT_THAT(mesh.NearestPoint({405, 200}, 200), Optional(Vec2(400, 200)));
    EXPECT_FALSE(mesh.NearestPoint({405, 200}, 4));
    EXPECT_FALSE(mesh.NearestPoint({550, 550}, 200)) << "212 units to the corner";
}

TEST(NavMeshTest, SaysHowFarAWayLeads) {
    NavMesh mesh;
    mesh.Build({Rectangle(0, 0, 200, 200), Rectangle(400, 0, 600, 200)}, {});
    NavPath partial = mesh.FindPath({50, 100}, {500, 100});
    EXPECT_EQ(partial.Status, NavPathStatus::PathPartial);
    // The way ends at the point of the first room that is nearest to the destination beyond the
    // gap.
    EXPECT_THAT(Points(partial), ElementsAre(Vec2(200, 100)));

    NavPath none = mesh.FindPath({50, 100}, {100, 900});
    EXPECT_EQ(none.Status, NavPathStatus::PathInvalid);
    EXPECT_TRUE(none.Corners.empty());
}

TEST(NavMeshTest, ChangesOnlyWithTheGround) {
    NavMesh mesh;
    mesh.Build({Rectangle(0, 0, 200, 200)}, {Rectangle(50, 50, 100, 100)});
    int version = mesh.Version();
    // Edges that shift by one unit still count as the same ground, so the version stays. Removing
    // the obstacle changes it.
    mesh.Build({Rectangle(0, 0, 200, 200)}, {Rectangle(51, 49, 99, 101)});
    EXPECT_EQ(mesh.Version(), version);
    mesh.Build({Rectangle(0, 0, 200, 200)}, {});
    EXPECT_NE(mesh.Version(), version);
    mesh.Clear();
    EXPECT_FALSE(mesh.NearestPoint({10, 10}, 100));
}
