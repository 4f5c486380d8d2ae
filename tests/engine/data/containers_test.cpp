/*
 * Pins down what users of the engine's containers may rely on: insertion order and stable
 * addresses in OrderedMap, the difference between null and empty in OrNull, and lenient reading
 * with ordered writing in DynamicValue.
 */
#include <gtest/gtest.h>

#include "engine/data/dynamic_value.h"
#include "engine/data/or_null.h"
#include "engine/data/ordered_map.h"
#include "engine/data/record.h"

namespace {

TEST(OrderedMap, KeepsOrderAndPlaces) {
    OrderedMap<std::string, int> map{{"b", 1}, {"a", 2}};
    // This address must survive a thousand insertions, an erase and the move of the whole map,
    // after which it is still written through.
    int* first = map.Find("b");
    for (int i = 0; i < 1000; ++i) map[std::to_string(i)] = i;
    EXPECT_EQ(map.Find(std::string_view("b")), first);
    EXPECT_TRUE(map.erase("a"));
    EXPECT_FALSE(map.erase("a"));
    EXPECT_EQ(map.Find("a"), nullptr);
    // A key that was erased and set again goes to the end, which is why the last entry read below
    // is a3.
    map["a"] = 3;

    // Declarators are initialized from left to right, so the copy is made before the map is moved
    // from.
    OrderedMap<std::string, int> copy = map, moved = std::move(map);
    *first = 5;
    EXPECT_EQ(*moved.Find("b"), 5);
    EXPECT_EQ(*copy.Find("b"), 1) << "a copy stands alone";
    EXPECT_EQ(copy.begin()->first, "b");
    std::string last;
    for (const auto& [key, value] : copy) last = key + std::to_string(value);
    EXPECT_EQ(last, "a3");
}

TEST(OrNull, IsNullUntilAssignedOrFilled) {
    OrNull<std::vector<int>> list;
    EXPECT_TRUE(list.IsNull());
    list.push_back(1);
    EXPECT_FALSE(list.IsNull());
    list = nullptr;
    EXPECT_TRUE(list.IsNull() && list.empty());
    list = {};
    EXPECT_FALSE(list.IsNull());
    EXPECT_FALSE(OrNull<std::vector<int>>().Create().IsNull());

    OrNull<std::string> text, other = "a";
    EXPECT_EQ(text, "");
    other = text;
    EXPECT_TRUE(other.IsNull());
    // Null and empty texts both compare equal to "", so IsNull is the way to tell them apart.
    text = "";
    EXPECT_FALSE(text.IsNull());
}

TEST(DynamicValue, ReadsForgivingly) {
    DynamicValue reply;
    ASSERT_TRUE(FromJson(
        R"({"time":"12.75","n":9007199254740993,"big":1e30,"ok":true,"list":[1,{"a":"b"}],"none":null})",
        reply));
    const DynamicValue& read = reply;
    EXPECT_EQ(read["time"].Real(), 12.75);
    EXPECT_EQ(read["time"].Whole(), 12);
    // This is 2^53 + 1, which a double cannot hold, so whole numbers must not pass through one.
    // 1e30 is out of range and becomes the largest int64.
    EXPECT_EQ(read["n"].Whole(), 9007199254740993);
    EXPECT_EQ(read["big"].Whole(), std::numeric_limits<int64_t>::max());
    EXPECT_TRUE(read["ok"].Flag());
    EXPECT_EQ(read["list"].Items()[1]["a"].Text(), "b");
    EXPECT_EQ(read["list"].Text(), R"([1,{"a":"b"}])");
    EXPECT_EQ(read["none"].Text("?"), "?");
    EXPECT_EQ(read["missing"]["deeper"].Whole(-1), -1);
    EXPECT_EQ(read["ok"].Members().size(), 0u);
}

TEST(DynamicValue, IsBuiltInOrder) {
    DynamicValue request;
    request["z"] = 1;
    // Writing through an absent key creates it, nested objects included.
    request["a"]["deep"] = 0.5f;
    request["list"].Add("x");
    request["list"].Add(false);
    EXPECT_EQ(ToJson(request), R"({"z":1,"a":{"deep":0.5},"list":["x",false]})");
}

}  // namespace
