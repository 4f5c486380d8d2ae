/*
 * Checks the functions that turn a share of a tween's time into a share of its way: the named
 * ones, the elastic one with its period in seconds, and a curve used as an ease. An ease is built
 * directly or read from text and then asked for values at chosen shares.
 */
#include "engine/motion/ease.h"

#include <gtest/gtest.h>

#include <cmath>

TEST(EaseTest, EveryEaseRunsFromStartToEndWithoutAJump) {
    // Relies on InOutElastic being the last of the types and on their numbers having no gaps.
    for (int i = 0; i <= int(EaseType::InOutElastic); i++) {
        Ease ease{EaseType(i)};
        EXPECT_EQ(ease.At(0), 0) << i;
        EXPECT_EQ(ease.At(1), 1) << i;
        float last = 0;
        // The small excess over 1 lets the last step be reached despite rounding. A difference of
        // 0.04 in a thousandth still leaves room for the steep elastic ones.
        for (float t = 0; t <= 1.0005f; t += 0.001f) {
            EXPECT_NEAR(ease.At(t), last, 0.04f) << "ease " << i << " at " << t;
            last = ease.At(t);
        }
    }
}

TEST(EaseTest, HalfwayValues) {
    struct {
        EaseType Type;
        float Half;
    } cases[] = {
        {EaseType::Linear, 0.5f},     {EaseType::InSine, 0.2928932f},  {EaseType::OutSine, 0.7071068f},
        {EaseType::InQuad, 0.25f},    {EaseType::OutQuad, 0.75f},      {EaseType::InOutCubic, 0.5f},
        {EaseType::OutCubic, 0.875f}, {EaseType::OutBack, 1.0876975f}, {EaseType::OutBounce, 0.765625f},
    };
    for (auto [type, half] : cases) EXPECT_NEAR(Ease(type).At(0.5f), half, 1e-5f) << int(type);
    // The default gives the same half as OutQuad.
    EXPECT_EQ(Ease().At(0.5f), 0.75f);
}

TEST(EaseTest, AnElasticEaseSwingsOnceInItsPeriodOfSeconds) {
    Ease ease(EaseType::OutElastic, 1, 0.5f);
    // With a swing of half a second it passes its end after an eighth and lies farthest beyond it near a
    // quarter.
    EXPECT_NEAR(ease.At(0.125f, 1), 1, 1e-5f);
    // A share of 0.0625 of two seconds is again an eighth of a second.
    EXPECT_NEAR(ease.At(0.0625f, 2), 1, 1e-5f);
    EXPECT_NEAR(ease.At(0.25f, 1), 1 + std::exp2(-2.5f), 1e-5f);
}

TEST(EaseTest, ACurveServesAsEase) {
    Ease ease(Curve({{0, 0, 0, 3}, {2, 6, 3, 0}}));
    // The share is stretched over the curve's own length of 2, so 0.5 reads it at time 1, and the
    // duration of 10 plays no part.
    EXPECT_FLOAT_EQ(ease.At(0.5f, 10), 3);
    EXPECT_FLOAT_EQ(ease.At(1, 10), 6);
    // Without keys it runs linearly.
    EXPECT_FLOAT_EQ(Ease(Curve()).At(0.3f), 0.3f);
}

TEST(EaseTest, ReadsWhatLayoutsWrite) {
    Ease ease;
    ASSERT_TRUE(ReadText("InQuad", ease));
    EXPECT_EQ(ease.At(0.5f), 0.25f);
    ASSERT_TRUE(ReadText("OutElastic 1 0.5", ease));
    EXPECT_NEAR(ease.At(0.125f), 1, 1e-5f);
    // Keys instead of a name are read as a curve.
    ASSERT_TRUE(ReadText("0 0 3, 2 6 3", ease));
    EXPECT_FLOAT_EQ(ease.At(0.5f), 3);
    for (const char* wrong : {"OutSwing", "OutElastic 1", "OutElastic 1 x"})
        EXPECT_FALSE(ReadText(wrong, ease)) << wrong;
}
