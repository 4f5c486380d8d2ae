/*
 * Plays several requests after one another, each with its own BackendRecords over the same
 * DataFiles: what one changes reaches the files with Commit, and the next one reads it from there.
 */
#include "services/local/backend_records.h"

#include "tests/services/temporary_folder.h"

#include <gtest/gtest.h>

namespace {

struct BackendRecordsTest : testing::Test {
    TemporaryFolder folder;
    DataFiles files{folder.path};
};

}  // namespace

TEST_F(BackendRecordsTest, ARequestSeesAndChangesAllPlayersOfWhomSomethingIsKept) {
    BackendRecords first(files);
    EXPECT_TRUE(first.AllPlayers().empty());
    first.Player("ann")["name"] = "Ann";
    first.Player("../bob")["name"] = "Bob";
    // Merely asking for a player must not make one that is kept: two are found below, not three.
    first.Player("only looked at");
    first.Record("coupons.json")["SPRING"] = 5;
    ASSERT_TRUE(first.Commit());

    BackendRecords second(files);
    EXPECT_EQ(second.AllPlayers().size(), 2u);
    for (DynamicValue* player : second.AllPlayers())
        (*player)["greeting"] = "Hello " + (*player)["id"].Text();
    EXPECT_EQ(second.Player("ann")["greeting"].Text(), "Hello ann");
    ASSERT_TRUE(second.Commit());

    BackendRecords third(files);
    EXPECT_EQ(third.Player("../bob")["greeting"].Text(), "Hello ../bob");
    EXPECT_EQ(third.Record("coupons.json")["SPRING"].Whole(), 5);
}

TEST_F(BackendRecordsTest, WhatIsOnlyReadStaysAsItWasWritten) {
    // The spaces and the newline could be lost if Commit wrote the record anew, so they show that
    // it is left alone.
    files.Write("coupons.json", "{ \"SPRING\": 5 }\n");
    BackendRecords records(files);
    records.Record("coupons.json");
    EXPECT_TRUE(records.Commit());
    EXPECT_EQ(files.Read("coupons.json"), "{ \"SPRING\": 5 }\n");
}
