/*
 * Reads whole games from JSON and writes them back, to show that nothing is lost, added or
 * reordered on the way. One test does so with a recorded player, the others look at a new game and
 * at lists that hold nulls. Texts are compared as a whole; DifferentKeys only turns a mismatch
 * into paths for the message.
 */
#include "engine/data/dynamic_value.h"
#include "engine/data/record.h"
#include "engine/files.h"
#include "game/data/state/event_state.h"
#include "tests/game/data/state/player_test.h"

#include <gmock/gmock.h>

#include <fstream>
#include <set>

namespace {

const char* const richPlayer = "tests/game/data/state/rich_player.json";

// The document of a player who has done everything, broken into lines for its readers.
std::string RichPlayer() {
    std::ifstream file(ProjectPath(richPlayer));
    std::string document;
    // Line ends are dropped but spaces are not, and the result is compared with saved text
    // character by character.
    for (std::string line; std::getline(file, line);) document += line;
    return document;
}

// The paths of the keys that only one of two documents has, or that hold something else.
std::string DifferentKeys(const DynamicValue& a, const DynamicValue& b, const std::string& path = "") {
    std::set<std::string> keys;
    for (auto* document : {&a, &b})
        for (auto& [key, value] : document->Members()) keys.insert(key);
    // Neither side has keys below this path, so the values themselves are compared. For
    // {"a":{"b":1}} and {"a":{"b":2,"c":3}} the whole result is "/a/b /a/c ".
    if (keys.empty()) return ToJson(a) == ToJson(b) ? "" : path + " ";
    std::string different;
    for (auto& key : keys) {
        bool isInBoth = a.Members().contains(key) && b.Members().contains(key);
        std::string at = path + "/" + key;
        different += isInBoth ? DifferentKeys(a[key], b[key], at) : at + " ";
    }
    return different;
}

class SavedGameTest : public PlayerTest {
protected:
    static void ExpectSame(const std::string& saved, const std::string& recorded) {
        DynamicValue a, b;
        ASSERT_TRUE(FromJson(saved, a) && FromJson(recorded, b));
        std::string different = DifferentKeys(a, b);
        EXPECT_TRUE(saved == recorded) << "Other keys than in " << richPlayer << ": "
                                       << (different.empty() ? "the same in another order" : different);
    }
};

}  // namespace

TEST_F(SavedGameTest, ARecordedGameIsReadAndWrittenBackUnchanged) {
    std::string document = RichPlayer(), reason;
    GameState game;
    ASSERT_TRUE(FromJson(document, game, &reason)) << reason;
    ExpectSame(game.JSON(), document);
    // Reading into a used object must replace its lists, or their entries would stand there twice.
    ASSERT_TRUE(FromJson(document, game)) << "over what was read before";
    ExpectSame(game.JSON(), document);
}

TEST_F(SavedGameTest, ANewGameWaitsForItsFirstCrateAndHasNoPlaceYet) {
    GameState& game = Begin();
    EXPECT_EQ(game.Gems(), 50);
    // Taken before the first call of Here, which creates the place: gs is still empty now and
    // holds place 0 below.
    std::string document = game.JSON();
    for (const char* part : {R"("meta":null,"gs":{},"evt":null,"tevt":null,"evcs":null)", R"("clid":"0")",
                             R"("scnt":1)", R"("cTimers":{"grow_box_free":600.0})", R"("hbrs":true)"})
        EXPECT_THAT(document, testing::HasSubstr(part));

    EXPECT_EQ(Here().Cash(), 100);
    EXPECT_THAT(game.JSON(), testing::HasSubstr(R"("gs":{"0":{"i":"0")"));
}

TEST_F(SavedGameTest, WhatIsMissingFromAListLeavesNoGap) {
    GameState game;
    ASSERT_TRUE(
        FromJson(R"({"gs":{"0":null,"1":{"i":"1"}},"costuInv":[null,{"k":"cap"}],"opt":null})", game));
    EXPECT_EQ(game.AllGrowLocationsState.size(), 1);
    EXPECT_EQ(game.EquipmentInventory.size(), 1);
}
