/*
 * Checks that the recorder bounds what it keeps in memory while its file goes on growing.
 */
#include "services/local/recorder.h"

#include "engine/data/record.h"
#include "services/data_files.h"
#include "tests/services/temporary_folder.h"

#include <gtest/gtest.h>

TEST(Recorder, KeepsTheLatestInMemoryAndAllInItsFile) {
    TemporaryFolder folder;
    Recorder recorder(folder / "record");
    for (int i = 0; i < 1000; ++i) recorder.Add("analytics", "tap", DynamicValue::Object{{"count", i}});
    // Of the counts 0 to 999 memory keeps 500 to 999. The file has one line of JSON for each,
    // starting with count 0.
    EXPECT_EQ(recorder.Entries().size(), 500u);
    EXPECT_EQ(recorder.Entries().back().details["count"].Whole(), 999);

    std::string lines = DataFiles(folder.path).Read("record").value_or("");
    DynamicValue first;
    ASSERT_TRUE(FromJson(lines.substr(0, lines.find('\n')), first));
    EXPECT_EQ(first["service"].Text(), "analytics");
    EXPECT_EQ(first["details"]["count"].Whole(-1), 0);
    EXPECT_EQ(std::count(lines.begin(), lines.end(), '\n'), 1000);
}
