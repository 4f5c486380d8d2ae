/*
 * Checks where settings come from, how their values are tidied, and that the signing text lasts.
 */
#include "services/settings.h"

#include "tests/services/temporary_folder.h"

#include <gtest/gtest.h>

#include <cstdlib>

TEST(Settings, ComeFromTheEnvironmentThenFromTheDataFolder) {
    TemporaryFolder folder;
    DataFiles files(folder.path);
    ASSERT_TRUE(
        files.Write("settings.txt",
                    "BACKEND_URL=https://a.example/api?x=1\nWALL_URL=https://b.example//\nVERSION=2.3\n"));
    // The environment wins over the file, so 4.5.6 replaces 2.3. Slashes at the end of a URL are
    // dropped, and a leading "~" becomes the home folder.
    setenv("PLANTARO_VERSION", "4.5.6", true);
    setenv("PLANTARO_BACKEND_FOLDER", "~/shared", true);
    Settings settings(files);
    EXPECT_EQ(settings.BackendUrl(), "https://a.example/api?x=1");
    EXPECT_EQ(settings.Get("WALL_URL"), "https://b.example");
    EXPECT_EQ(settings.Version(), "4.5.6");
    EXPECT_EQ(settings.Get("ANALYTICS_KEY"), "");
    EXPECT_EQ(settings.Path("BACKEND_FOLDER"), std::getenv("HOME") + std::string("/shared"));
    unsetenv("PLANTARO_VERSION");
    unsetenv("PLANTARO_BACKEND_FOLDER");

    // The second object shares just the data folder and the environment with the first.
    EXPECT_EQ(settings.SigningText().size(), 21u);
    EXPECT_EQ(Settings(files).SigningText(), settings.SigningText()) << "the same in every run";
}
