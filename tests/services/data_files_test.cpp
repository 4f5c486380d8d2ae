/*
 * Writes, reads and deletes files through DataFiles in a fresh temporary folder, and demands that
 * a leading slash makes no difference to a path and that the tried paths which climb out, or name
 * the folder itself, are refused.
 */
#include "services/data_files.h"

#include "tests/services/temporary_folder.h"

#include <gtest/gtest.h>

TEST(DataFiles, KeepWholeFiles) {
    TemporaryFolder folder;
    DataFiles files(folder / "data");
    EXPECT_FALSE(files.Read("/game.json"));
    EXPECT_FALSE(files.Delete("/game.json"));
    // The length 3 keeps the zero byte in the text; without it the string would end after the "a".
    std::string text("a\0\n", 3);
    EXPECT_TRUE(files.Write("/game.json", "a longer one from before"));
    EXPECT_TRUE(files.Write("game.json", text));
    EXPECT_EQ(files.Read("/game.json"), text);
    EXPECT_TRUE(files.Write("deep/down/file", ""));
    EXPECT_EQ(files.Read("deep/x/../down/file"), "");
    EXPECT_TRUE(files.Delete("game.json"));
    EXPECT_FALSE(files.Exists("game.json"));
}

TEST(DataFiles, NeverLeaveTheirFolder) {
    TemporaryFolder folder;
    DataFiles outside(folder.path), files(folder / "data");
    ASSERT_TRUE(outside.Write("secret", "s"));
    ASSERT_TRUE(files.Write("x", "x"));
    for (auto name : {"../secret", "/../secret", "x/../../secret", "", ".", "..", "x/.."}) {
        EXPECT_FALSE(files.Read(name)) << name;
        EXPECT_FALSE(files.Write(name, "mine")) << name;
        EXPECT_FALSE(files.Delete(name)) << name;
    }
    EXPECT_EQ(outside.Read("secret"), "s");
}
