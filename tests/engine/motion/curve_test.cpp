/*
 * Checks a curve through keys of time, value and optional slopes: how it orders and joins them,
 * what it gives outside them and how it is read from text.
 */
#include "engine/motion/curve.h"

#include <gtest/gtest.h>

TEST(CurveTest, RunsThroughItsKeysAndKeepsTheirValuesBeyondThem) {
    // Given out of order on purpose: the curve has to sort them by time.
    Curve curve({{2, 10}, {0, 1}, {1, 4}});
    EXPECT_EQ(curve.LastTime(), 2);
    EXPECT_FLOAT_EQ(curve.Evaluate(-1), 1);
    EXPECT_FLOAT_EQ(curve.Evaluate(0), 1);
    EXPECT_FLOAT_EQ(curve.Evaluate(1), 4);
    EXPECT_FLOAT_EQ(curve.Evaluate(2), 10);
    EXPECT_FLOAT_EQ(curve.Evaluate(9), 10);
}

TEST(CurveTest, NeverSwingsPastKeysWithoutSlopes) {
    // A steep rise followed by a nearly flat stretch, where a slope averaged between the two would
    // shoot over the key.
    Curve curve({{0, 0}, {0.1f, 1}, {1, 1.01f}, {1.2f, 0.5f}});
    float highest = 0;
    for (float t = 0; t < 1.2f; t += 0.01f) highest = std::max(highest, curve.Evaluate(t));
    EXPECT_LE(highest, 1.0101f);
}

TEST(CurveTest, FollowsGivenSlopes) {
    Curve line({{0, 0, 0.5f, 0.5f}, {4, 2, 0.5f, 0.5f}});
    for (float t : {0.5f, 1.0f, 3.0f}) EXPECT_FLOAT_EQ(line.Evaluate(t), t / 2);
}

TEST(CurveTest, AnEmptyCurveIsZeroAndTwoKeysOfOneTimeMakeAStep) {
    EXPECT_TRUE(Curve().IsEmpty());
    EXPECT_EQ(Curve().LastTime(), 0);
    EXPECT_EQ(Curve().Evaluate(1), 0);

    Curve step({{0, 1}, {1, 1}, {1, 5}, {2, 5}});
    EXPECT_FLOAT_EQ(step.Evaluate(0.99f), 1);
    // At the shared time itself the later key counts.
    EXPECT_FLOAT_EQ(step.Evaluate(1), 5);
}

TEST(CurveTest, ReadsWhatLayoutsWrite) {
    Curve curve;
    ASSERT_TRUE(ReadText("0 0 2, 0.5 1 2 0, 1.5 3", curve));
    // One slope serves both sides of its key, and two are the one before and the one after. From 0
    // to 0.5 both are 2, a straight line.
    EXPECT_FLOAT_EQ(curve.Evaluate(0.25f), 0.5f);
    EXPECT_FLOAT_EQ(curve.Evaluate(1), 2);
    for (const char* wrong : {"1", "0 0, x 1", "0 1 2 3 4"}) EXPECT_FALSE(ReadText(wrong, curve)) << wrong;
    // A text that can't be read leaves the curve as it was.
    EXPECT_EQ(curve.LastTime(), 1.5f);
    EXPECT_TRUE(ReadText("", curve));
    EXPECT_TRUE(curve.IsEmpty());
}
