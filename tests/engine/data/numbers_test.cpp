/*
 * Fixes the exact behaviour of number texts, number parsing, rounding, enum names and the random
 * generator. The expected values are mostly edge cases: halves, underflow, overflow, NaN, empty
 * text and reversed bounds. The random tests compare a seeded sequence with fixed numbers and
 * check that a temporary seed leaves the shared generator's state as it was.
 */
#include "engine/data/numbers.h"

#include <gtest/gtest.h>

#include "engine/data/enum_names.h"
#include "engine/data/random.h"

namespace {

// The gap between 0 and 5 matters: the value 3 has no name and is written as its number.
enum class Rarity { None = -1, Common, Rare = 5 };

TEST(Numbers, HaveShortTexts) {
    struct {
        double Number;
        const char *Text, *General;
    } cases[] = {{2, "2", "2"},
                 {-0.5, "-0.5", "-0.5"},
                 {0.1 + 0.2, "0.30000000000000004", "0.3"},
                 {100000, "100000", "100000"},
                 {1e20, "1e+20", "1e+20"},
                 {0.00001, "1e-05", "1e-05"},
                 {std::nan(""), "NaN", "NaN"}};
    // NumberText gives the shortest digits that read back as the same double, while GeneralText
    // rounds to six significant digits, so 0.1 + 0.2 becomes 0.3.
    for (const auto& [number, text, general] : cases) {
        EXPECT_EQ(NumberText(number), text);
        EXPECT_EQ(GeneralText(number), general);
    }
    // A float must be shortened as a float; widened to double first it would show as
    // 0.10000000149011612.
    EXPECT_EQ(NumberText(0.1f), "0.1");
}

TEST(Numbers, AreReadWhole) {
    EXPECT_EQ(ParseNumber<double>(" 1.5e3\n"), 1500);
    // A number too small for its type becomes 0, but one too large, such as 1e999, is refused.
    EXPECT_EQ(ParseNumber<double>("1e-999"), 0);
    EXPECT_EQ(ParseNumber<float>("1e-50"), 0);
    EXPECT_EQ(ParseNumber<int>("-12"), -12);
    EXPECT_EQ(ParseNumber<int>("0.0"), 0);
    EXPECT_EQ(ParseNumber<int64_t>("1.8E9"), 1'800'000'000);
    for (const char* text : {"", "  ", "1,5", "1x", "1e999", "x"})
        EXPECT_FALSE(ParseNumber<double>(text)) << text;
    // For an int the value counts, not the notation: 0.0 is accepted above, 1.5 is not whole, and
    // 2147483648 is one past the largest int.
    for (const char* text : {"", "1.5", "2147483648", "3e9", "1e999"})
        EXPECT_FALSE(ParseNumber<int>(text)) << text;
}

TEST(Numbers, RoundHalvesToEvenAndStayInRange) {
    EXPECT_EQ(RoundToWhole(2.5), 2);
    EXPECT_EQ(RoundToWhole(3.5f), 4);
    EXPECT_EQ(RoundToWhole(-2.5), -2);
    EXPECT_EQ(WholePart(-2.9), -2);
    // Values out of range stop at the nearest limit of the target type, and NaN becomes 0.
    EXPECT_EQ(WholePart(1e300), 2147483647);
    EXPECT_EQ(WholePart<int64_t>(-1e300), std::numeric_limits<int64_t>::min());
    EXPECT_EQ(WholePart(std::nan("")), 0);
}

TEST(EnumNames, GoBothWays) {
    EXPECT_EQ(EnumName(Rarity::Rare), "Rare");
    EXPECT_EQ(EnumName(Rarity{3}), "3");
    EXPECT_EQ(ParseEnum<Rarity>("None"), Rarity::None);
    EXPECT_EQ(ParseEnum<Rarity>("5"), Rarity::Rare);
    EXPECT_EQ(ParseEnum<Rarity>("rare"), std::nullopt);
    EXPECT_EQ(ParseEnum<Rarity>("rare", LetterCase::Any), Rarity::Rare);
    EXPECT_EQ(ParseEnum<Rarity>("", LetterCase::Any), std::nullopt);
}

TEST(Random, GivesTheSameNumbersEverywhere) {
    Random random(42);
    // Each draw moves the generator on, so these results hold only in this order and with this
    // seed.
    EXPECT_EQ(random.Whole(0, 1000000), 558742);
    EXPECT_EQ(random.Whole(-5, 5), -3);
    EXPECT_EQ(random.Real(0.0, 1.0), 0.6800434110281395);
    EXPECT_EQ(random.Real(1.0f, 100.0f), 92.5446014f);
}

TEST(Random, KeepsToItsRange) {
    Random random;
    int counts[3] = {};
    // The upper bound is excluded: the draws are -1, 0 and 1, which the added 1 turns into indexes
    // 0 to 2. A draw of 2 would write past the array.
    for (int i = 0; i < 30000; ++i) ++counts[random.Whole(-1, 2) + 1];
    // A third of 30000 is 10000 with a standard deviation of about 82, so a fair generator
    // practically stays within 600.
    for (int count : counts) EXPECT_NEAR(count, 10000, 600);
    EXPECT_EQ(random.Whole(4, 4), 4);
    EXPECT_EQ(random.Real(2.f, 2.f), 2);
    for (int i = 0; i < 1000; ++i) {
        double real = random.Real(3.0, -1.0);
        EXPECT_TRUE(real >= -1 && real <= 3);
    }
}

TEST(Random, SeededDrawsLeaveTheGlobalNumbersAlone) {
    Random::State before = GlobalRandom().Save();
    int drawn[2];
    for (int& number : drawn) {
        // The seed holds for this object's scope. Each round ends it, so both draw the same number
        // and the saved state is back afterwards.
        SeededDraw draw(7);
        number = GlobalRandom().Whole(0, 1 << 30);
    }
    EXPECT_EQ(drawn[0], drawn[1]);
    EXPECT_EQ(GlobalRandom().Save(), before);
}

}  // namespace
