#include "engine/data/record.h"
#include "engine/files.h"
#include "game/data/state/event_state.h"
#include "tests/game/data/state/player_test.h"

#include <gmock/gmock.h>

#include <fstream>

namespace {

// The document of a player who has done everything, broken into lines for its readers.
std::string RichPlayer() {
    std::ifstream file(ProjectPath("tests/game/data/state/rich_player.json"));
    std::string document;
    for (std::string line; std::getline(file, line);) document += line;
    return document;
}

class SavedGameTest : public PlayerTest {};

}  // namespace

TEST_F(SavedGameTest, ARecordedGameIsReadAndWrittenBackUnchanged) {
    std::string document = RichPlayer(), reason;
    GameState game;
    ASSERT_TRUE(FromJson(document, game, &reason)) << reason;
    EXPECT_EQ(game.JSON(), document);
    ASSERT_TRUE(FromJson(document, game)) << "over what was read before";
    EXPECT_EQ(game.JSON(), document);
}

TEST_F(SavedGameTest, ANewGameWaitsForItsFirstCrateAndHasNoPlaceYet) {
    GameState& game = Begin();
    EXPECT_EQ(game.Gems(), 50);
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
