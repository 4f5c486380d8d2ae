/*
 * Specifies how records become JSON and are read back. A type lists its keys in a static Fields
 * function, and ToJson and FromJson both work from that list, so one declaration sets the names,
 * the order and the accepted types. The sample class combines plain, nullable, nested, keyed and
 * computed members, and two long documents show it new and filled. Further tests cover absent and
 * unknown keys, malformed input, exact real numbers and damaged text.
 */
#include "engine/data/record.h"

#include <gtest/gtest.h>

#include <bit>
#include <limits>

#include "engine/data/dynamic_value.h"
#include "engine/data/random.h"

namespace {

enum class Slot { None, Hat, Tool };

struct Item {
    std::string Key;
    int Level = 1;
    // The pairs of key and member are passed to whatever visitor f is, so the same list can serve
    // writing and reading.
    static void Fields(auto& f) { f("k", &Item::Key)("l", &Item::Level); }
};

struct Base {
    int64_t Stamp = 0;
    static void Fields(auto& f) { f("ts", &Base::Stamp); }
};

class Shop : public Base {
public:
    static void Fields(auto& f) {
        // This function hides the one in Base, so the inherited fields must be passed on
        // explicitly. Keys are written in the order of these calls, which puts "ts" first.
        Base::Fields(f);
        f("name", &Shop::Name)("note", &Shop::Note)("open", &Shop::IsOpen)("slot", &Shop::Kind);
        f("cash", &Shop::cash)("rate", &Shop::Rate)("limit", &Shop::Limit);
        f("best", &Shop::Best)("first", &Shop::First)("items", &Shop::Items)("seen", &Shop::Seen);
        f("worn", &Shop::Worn)("byId", &Shop::ById)("more", &Shop::More);
        // Without a setter the value is written but ignored on reading: a document with a count of
        // 77 and one item still gives 1.
        f.Computed("count", &Shop::ItemCount);
        // With a setter the value read is handed over; it is stored apart here so that a test can
        // compare it with half the cash.
        f.Computed(
            "half", [](const Shop& shop) { return shop.cash / 2; },
            [](Shop& shop, double half) { shop.HalfRead = half; });
    }
    int ItemCount() const { return static_cast<int>(Items.size()); }
    double Cash() const { return cash; }
    // Called once for a document read successfully, which the round trip checks through the
    // counter.
    void AfterRead() { ++TimesRead; }

    std::string Name = "Tea";
    OrNull<std::string> Note;
    bool IsOpen = true;
    Slot Kind = Slot::Tool;
    float Rate = 0.1f;
    std::optional<int> Limit;
    std::shared_ptr<Item> Best;
    Item First;
    std::vector<Item> Items;
    OrNull<std::vector<std::string>> Seen;
    OrderedMap<Slot, int> Worn;
    OrNull<OrderedMap<int, Item>> ById;
    DynamicValue More;
    double HalfRead = 0;
    int TimesRead = 0;

private:
    // Private members can be listed too, because Fields belongs to the class and may name them.
    double cash = 100000;
};

// Both members claim the key "k", which is reported as a logic_error instead of writing one key
// twice.
struct Twins {
    int Elder = 0, Younger = 0;
    static void Fields(auto& f) { f("k", &Twins::Elder)("k", &Twins::Younger); }
};

TEST(Record, RefusesTwoMembersWithOneKey) { EXPECT_THROW(ToJson(Twins()), std::logic_error); }

// A new object is written in full. Nullable members start as null, while the plain list and map
// start as [] and {}.
const std::string NewShop =
    R"({"ts":0,"name":"Tea","note":null,"open":true,"slot":2,"cash":100000.0,"rate":0.1,"limit":null,"best":null,)"
    R"("first":{"k":"","l":1},"items":[],"seen":null,"worn":{},"byId":null,"more":null,"count":0,"half":50000.0})";

// JSON has no infinity or NaN, so they are written as strings. An enum is a number as a value but
// a name as a map key: "slot" is 1 for Hat, while "worn" has the key "Hat".
const std::string FullShop =
    R"({"ts":9007199254740993,"name":"Tea \"2\"","note":"","open":false,"slot":1,"cash":"Infinity","rate":"NaN",)"
    R"("limit":0,"best":{"k":"a","l":5},"first":{"k":"b","l":-2},"items":[{"k":"c","l":1},{"k":"d","l":3}],"seen":[],)"
    R"("worn":{"Tool":7,"Hat":0},"byId":{"12":{"k":"e","l":1},"-3":{"k":"","l":1}},)"
    R"("more":{"b":[1,2.5,"x",null,true],"a":{}},"count":2,"half":"Infinity"})";

TEST(Record, IsWrittenWholeAndReadBack) {
    EXPECT_EQ(ToJson(Shop()), NewShop);
    for (const std::string& text : {NewShop, FullShop}) {
        Shop shop;
        std::string reason;
        ASSERT_TRUE(FromJson(text, shop, &reason)) << reason;
        // Comparing texts rather than objects also covers the key order and works for NaN, which
        // is unequal to itself.
        EXPECT_EQ(ToJson(shop), text);
        EXPECT_EQ(shop.HalfRead, shop.Cash() / 2);
        EXPECT_EQ(shop.TimesRead, 1);
    }
}

TEST(Record, KeepsWhatADocumentLeavesOutAndIgnoresWhatItDoesNotKnow) {
    Shop shop;
    shop.Seen = {"old"};
    // The old level is 9, so the 1 expected after reading shows that the pointer gets a new Item
    // with defaults. Whoever still holds the old one sees it unchanged.
    shop.Best = std::make_shared<Item>(Item{"old", 9});
    std::shared_ptr<Item> shown = shop.Best;
    // Covers several lenient cases at once: an unknown key with nested content is skipped, null in
    // a list gives a default item, an enum number without a name is kept, a number is read from a
    // string, and a string takes a number as written, so 2.0 stays "2.0".
    ASSERT_TRUE(FromJson(R"( { "x" : {"cash":[1e3,{"y":"\u0041"}]}, "best" : {"k":"new"}, "items":[null],
                              "first":null, "slot": 99, "count":77, "rate":"2.5", "name":2.0 } )",
                         shop));
    EXPECT_EQ(shop.Cash(), 100000);
    EXPECT_EQ(shop.Seen.size(), 1u);
    EXPECT_EQ(shop.Best->Level, 1) << "a new record, not the old one with a new name";
    EXPECT_EQ(shown->Key, "old");
    EXPECT_EQ(shop.ItemCount(), 1);
    EXPECT_EQ(shop.Kind, Slot{99});
    EXPECT_EQ(shop.Rate, 2.5f);
    EXPECT_EQ(shop.Name, "2.0");
    // A whole member accepts real notation if the value is whole: -0.3E+1 is -3, whereas 1.5 is
    // refused in the next test.
    for (std::string whole : {"-3.0", "-3e0", "-0.3E+1"}) {
        ASSERT_TRUE(FromJson("{\"ts\":" + whole + "}", shop));
        EXPECT_EQ(shop.Stamp, -3) << whole;
    }
}

TEST(Record, RefusesTextThatIsNotItsDocument) {
    std::string deep(100000, '[');
    // The key "a" is unknown to Shop, yet its value must still be well formed. The later texts are
    // valid JSON with a value that does not fit its member, such as null for a number, an unknown
    // enum name as a key or a whole number out of range.
    for (std::string text : {"",
                             "{",
                             "[]",
                             "5",
                             "{} {}",
                             "{\"a\":1,}",
                             "{\"a\" 1}",
                             "{'a':1}",
                             "{\"a\":tru}",
                             "{\"a\":01}",
                             "{\"a\":1.}",
                             "{\"a\":\"\n\"}",
                             "{\"a\":\"\\x\"}",
                             "{\"a\":\"\\u12\"}",
                             "{\"a\":\"",
                             "{\"a\":nul}",
                             "{\"ts\":null}",
                             "{\"ts\":1.5}",
                             "{\"ts\":\"x\"}",
                             "{\"ts\":99999999999999999999}",
                             "{\"slot\":2147483648}",
                             "{\"open\":\"yes\"}",
                             "{\"name\":{}}",
                             "{\"name\":true}",
                             "{\"items\":{}}",
                             "{\"worn\":{\"Shoe\":1}}",
                             "{\"byId\":{\"x\":{}}}",
                             "{\"cash\":1e999}"}) {
        Shop shop;
        std::string reason;
        EXPECT_FALSE(FromJson(text, shop, &reason)) << text;
        EXPECT_NE(reason, "") << text;
    }
    // A hundred thousand open brackets, once in a skipped value and once in a dynamic one, must
    // end in a refusal and not exhaust the stack.
    for (const char* key : {"x", "more"}) {
        Shop shop;
        EXPECT_FALSE(FromJson("{\"" + std::string(key) + "\":" + deep, shop)) << key;
    }
}

TEST(Record, ReadsEveryRealNumberBackExactly) {
    Random random(1);
    for (int i = 0; i < 20000; ++i) {
        int high = random.Whole(std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
        int low = random.Whole(std::numeric_limits<int>::min(), std::numeric_limits<int>::max());
        // The low half goes through an unsigned type because a negative int would be widened with
        // ones and overwrite the high half; -1 would set all 64 bits.
        auto real = std::bit_cast<double>(int64_t{high} << 32 | static_cast<uint32_t>(low));
        auto single = std::bit_cast<float>(low);
        double realRead = 0;
        float singleRead = 0;
        ASSERT_TRUE(FromJson(ToJson(real), realRead) && FromJson(ToJson(single), singleRead));
        // NaN never equals itself, so it is let through here, though it must still be written and
        // read without failing.
        ASSERT_TRUE(realRead == real || std::isnan(real)) << ToJson(real);
        ASSERT_TRUE(singleRead == single || std::isnan(single)) << ToJson(single);
    }
}

TEST(Record, KeepsTextsValid) {
    struct {
        std::string Text, Json;
    } cases[] = {
        {"tab\t \"quote\" back\\slash\n\x01", R"("tab\t \"quote\" back\\slash\n\u0001")"},
        {"Café ☕ 😀", "\"Café ☕ 😀\""},
    };
    for (const auto& [text, json] : cases) {
        std::string read;
        EXPECT_EQ(ToJson(text), json);
        EXPECT_TRUE(FromJson(json, read));
        EXPECT_EQ(read, text);
    }

    std::string read;
    EXPECT_TRUE(FromJson(R"("\u00e9\uD83D\uDE00 \uD83D \uD83Dx \uDE00 \uD83D\u0041 \/")", read));
    EXPECT_EQ(read, "é😀 � �x � �A /");

    // A name cut in the middle of a character, an overlong blank, half a pair, and a byte that begins
    // nothing.
    std::string damaged = "caf\xC3", overlong = "\xC0\xA0|\xED\xA0\x80|\xFF";
    EXPECT_EQ(ToJson(damaged), "\"caf�\"");
    EXPECT_TRUE(FromJson("\"" + overlong + "\"", read));
    // Invalid bytes must be replaced in the same way whether they are met while writing or while
    // reading.
    EXPECT_EQ(ToJson(overlong), ToJson(read));
}

}  // namespace
