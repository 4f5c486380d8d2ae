/*
 * Checks random picks from lists, JSON reading and writing, the parsing of link parameters, and
 * digests. The fixture fixes the global random generator and collects log messages, so that the
 * tests can state both a result and the number of warnings that came with it.
 */
#include "game/core/crypto_helper.h"
#include "game/core/json_helper.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/core/query_string_parser.h"

#include <gtest/gtest.h>

#include <map>

namespace {

struct Row {
    int Id = 0;
    float Weight = 0;
    static void Fields(auto& f) { f("id", &Row::Id)("w", &Row::Weight); }
};

class HelpersTest : public testing::Test {
protected:
    // A fixed seed makes the picks and the shuffle below come out the same on each run.
    HelpersTest() { GlobalRandom().Seed(7); }
    // The listener captures this fixture, so it must be gone before the fixture is.
    ~HelpersTest() override { SetLogListener(old); }

    std::vector<std::string> warnings;
    // Declared after the warnings, which therefore exist before the listener can write to them.
    LogListener old = SetLogListener([this](LogLevel, const std::string& text) { warnings.push_back(text); });
};

}  // namespace

TEST_F(HelpersTest, WeightedPicksFollowTheirWeights) {
    std::vector<Row> rows = {{1, 1}, {2, 0}, {3, 3}};
    std::map<int, int> picks;
    // The weights add up to 4, so the first row is expected in a quarter of the 4000 picks and the
    // second in none.
    for (int i = 0; i < 4000; ++i) ++picks[OrvantisListExtensions::WeightedRandom(rows, &Row::Weight)->Id];
    EXPECT_NEAR(picks[1], 1000, 100);
    EXPECT_EQ(picks[2], 0);

    auto pick = [](std::vector<int> list, std::vector<float> weights) {
        // The elements count from 1, which makes each one the index of its weight plus one.
        return OrvantisListExtensions::WeightedRandom(list, [&](int i) { return weights[i - 1]; });
    };
    // When no element has any weight, the last one is taken.
    EXPECT_EQ(pick({1, 2, 3}, {0, 0, 0}), 3);
    EXPECT_EQ(pick({1, 2}, {0, 5}), 2);
    auto before = GlobalRandom().Save();
    EXPECT_EQ(pick({}, {}), 0);
    // An empty list must not use up a random number, or later picks would shift.
    EXPECT_EQ(GlobalRandom().Save(), before);
}

TEST_F(HelpersTest, AnyElementAndShuffles) {
    EXPECT_EQ(OrvantisListExtensions::Random(std::vector<int>()), 0);
    std::vector<Row> rows = {{4, 1}};
    // A list of rows gives a pointer into the list itself, and null when it is empty; plain
    // numbers come back as values.
    EXPECT_EQ(OrvantisListExtensions::Random(rows), &rows[0]);
    rows.clear();
    EXPECT_FALSE(OrvantisListExtensions::Random(rows));

    std::vector<int> cards = {1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12}, sorted = cards;
    OrvantisListExtensions::Shuffle(cards);
    EXPECT_NE(cards, sorted);
    std::sort(cards.begin(), cards.end());
    EXPECT_EQ(cards, sorted);
}

TEST_F(HelpersTest, BadJsonGivesNullAndOneWarning) {
    EXPECT_EQ(JsonHelper::Deserialize<Row>(R"({"id":5})")->Id, 5);
    EXPECT_TRUE(warnings.empty());
    EXPECT_FALSE(JsonHelper::Deserialize<Row>("{"));
    ASSERT_EQ(warnings.size(), 1u);
    EXPECT_TRUE(warnings[0].starts_with("Invalid json, exception while parsing: "));
    EXPECT_EQ(JsonHelper::Serialize(Row{1, 0.5f}), R"({"id":1,"w":0.5})");
}

TEST_F(HelpersTest, LinksGiveTheirKeysAndValues) {
    auto read = [](std::string_view url) {
        return JsonHelper::Serialize(QueryStringParser::ParseUrlParams(url));
    };
    // A plus sign becomes a space, the two escaped bytes form one letter, and a key without a
    // value gets an empty text.
    EXPECT_EQ(read("https://x.y/z?a=1&b=two%20words+%C3%A9&c"), R"({"a":"1","b":"two words é","c":""})");
    // A second equals sign empties the value, while broken escapes stay as they were written.
    EXPECT_EQ(read("a=1=2&odd=100%&q=%zz"), R"({"a":"","odd":"100%","q":"%zz"})");
    EXPECT_EQ(read(""), "{}");
    EXPECT_TRUE(warnings.empty());
    // One repeated key discards all parameters, including the unrelated b, with a single warning.
    EXPECT_EQ(read("?a=1&b=2&a=3"), "{}");
    EXPECT_EQ(warnings.size(), 1u);
}

TEST_F(HelpersTest, DigestsAreThoseOfTheStandards) {
    EXPECT_EQ(CryptoHelper::Sha1("abc"), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(CryptoHelper::Md5(""), "d41d8cd98f00b204e9800998ecf8427e");
}
