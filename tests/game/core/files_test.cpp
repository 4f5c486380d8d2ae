/*
 * Writes, copies, edits and clears files below the data folder, and stores preferences of types
 * wider than int or float. Both parts read back through the same helper that wrote, except where a
 * test plants a value directly in the preferences.
 */
#include "game/core/file_helper.h"
#include "game/core/prefs_util.h"
#include "tests/support/game_test.h"

TEST_F(GameTest, FilesOfTheDataFolder) {
    EXPECT_FALSE(FileHelper::Exists("/notes/a.txt"));
    EXPECT_THROW(FileHelper::ReadAllText("/notes/a.txt"), std::runtime_error);
    FileHelper::WriteAllText("/notes/a.txt", "one");
    FileHelper::AppendAllText("/notes/a.txt", " two");
    FileHelper::Copy("/notes/a.txt", "/notes/b.txt");
    // This call takes a full path, unlike the calls above with their leading slash, which start at
    // the data folder. The text sought is a pattern: the dot matches any character, so "t.o" finds
    // "two".
    FileHelper::ReplaceInFile(FileHelper::DataPath() / "notes/b.txt", "t.o", "three");
    EXPECT_EQ(FileHelper::ReadAllText("/notes/b.txt"), "one three");

    FileHelper::DirectoryCopy(FileHelper::DataPath() / "notes", FileHelper::DataPath() / "copy");
    auto isA = [](auto& path) { return path.filename() == "a.txt"; };
    EXPECT_EQ(FileHelper::GetAllFilesFiltered(FileHelper::DataPath() / "copy", isA).size(), 1u);
    FileHelper::ClearDirectory("/notes");
    EXPECT_FALSE(FileHelper::Exists("/notes/a.txt"));
    FileHelper::Delete("/copy/a.txt");
    EXPECT_FALSE(FileHelper::Exists("/copy/a.txt"));
}

TEST_F(GameTest, TheDataFolderItselfIsNeverCleared) {
    FileHelper::WriteAllText("/game.json", "saved");
    // Each of these leads to the data folder itself, the last two by stepping back out of notes.
    for (const char* path : {"", "/", "/.", "//", "/notes/..", "/notes/../"})
        EXPECT_THROW(FileHelper::ClearDirectory(path), std::runtime_error) << path;
    EXPECT_TRUE(FileHelper::Exists("/game.json"));
}

TEST_F(GameTest, PreferencesOfOtherKinds) {
    // Needs more than 32 bits, so it would not survive being kept as an int.
    PrefsUtil::SetLong("l", 1LL << 60);
    EXPECT_EQ(PrefsUtil::GetLong("l"), 1LL << 60);
    PrefsUtil::SetDouble("d", 0.1);
    EXPECT_EQ(PrefsUtil::GetDouble("d"), 0.1);
    // Text that is no number gives the caller's fallback.
    outside.preferences.SetText("d", "much");
    EXPECT_EQ(PrefsUtil::GetDouble("d", 7), 7);
    outside.preferences.SetInt("b", 5);
    EXPECT_TRUE(PrefsUtil::GetBool("b"));
    EXPECT_TRUE(PrefsUtil::GetBool("missing", true));
}
