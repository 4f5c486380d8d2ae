/*
 * Checks that a path of cubic pieces is measured by distance and not by the curve's own parameter.
 * A share from 0 to 1 is turned into a point, and paths that are too short, without length or
 * badly written are tried too.
 */
#include "engine/motion/bezier_path.h"

#include <gtest/gtest.h>

TEST(BezierPathTest, EqualSharesAreEqualDistances) {
    // A quarter of a circle of radius 100, then a straight piece whose control points crowd at its start.
    BezierPath path(
        {{100, 0}, {100, 55.2285f}, {55.2285f, 100}, {0, 100}, {-1, 100}, {-2, 100}, {-300, 100}});
    // The arc is 100 * pi / 2 long.
    float arc = 157.08f, length = arc + 300;
    EXPECT_NEAR(path.Length(), length, 0.1f);

    Vec2 corner = path.PointAt(arc / 2 / length);
    EXPECT_NEAR(corner.x, 70.71f, 0.1f);
    EXPECT_NEAR(corner.y, 70.71f, 0.1f);
    // On the straight piece x falls by one for each unit walked, so x -150 lies arc + 150 along
    // the path.
    for (float x : {-10.0f, -150.0f, -290.0f}) EXPECT_NEAR(path.PointAt((arc - x) / length).x, x, 0.2f);

    EXPECT_EQ(path.PointAt(-1), Vec2(100, 0));
    EXPECT_EQ(path.PointAt(2), Vec2(-300, 100));
}

TEST(BezierPathTest, APathWithoutLengthStaysAtItsStart) {
    EXPECT_EQ(BezierPath().PointAt(0.5f), Vec2());
    // Two points make no cubic piece, so the first one is the answer for any share.
    EXPECT_EQ(BezierPath({{3, 4}, {5, 6}}).PointAt(1), Vec2(3, 4));
    BezierPath point({{3, 4}, {3, 4}, {3, 4}, {3, 4}});
    EXPECT_EQ(point.Length(), 0);
    EXPECT_EQ(point.PointAt(0.5f), Vec2(3, 4));
}

TEST(BezierPathTest, ReadsWhatLayoutsWrite) {
    BezierPath path;
    ASSERT_TRUE(ReadText("0 0, 10 0, 20 0, 30 0", path));
    EXPECT_FLOAT_EQ(path.Length(), 30);
    // The second point lacks its y.
    EXPECT_FALSE(ReadText("0 0, 10", path));
}
