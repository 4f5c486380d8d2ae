/*
 * Runs the command line tool that turns the designers' source files into documents, and checks
 * what it refuses and why. A ContentRun copies the sources into a temporary folder, Change spoils
 * one of them, and Complaint starts the tool there as a process of its own and gives back what it
 * wrote to its error output, or nothing when it was content. All state lies in the folder, so a
 * second Complaint of the same run meets the documents that the first one made.
 */
#include <gmock/gmock.h>
#include <sys/wait.h>

#include <fstream>

#include "engine/data/text.h"
#include "engine/files.h"
#include "tests/services/temporary_folder.h"

namespace fs = std::filesystem;

namespace {

// The tool that makes the documents, on a copy of what designers write.
class ContentRun {
public:
    ContentRun() {
        fs::copy(ProjectPath("assets/config/source"), folder / "source", fs::copy_options::recursive);
    }

    void Change(const std::string& file, const std::string& sound, const std::string& wrong) {
        std::ifstream source(folder / "source" / file);
        // The whole text is read before the file is opened for writing, as opening it empties it.
        std::string text(std::istreambuf_iterator(source), {});
        std::ofstream(folder / "source" / file) << Replaced(text, sound, wrong);
    }

    // What it says when it refuses.
    std::string Complaint(const std::string& options = "") const {
        // The tool is looked for beside the running test program, so the folder that the tests are
        // started from doesn't matter.
        fs::path tool = fs::read_symlink("/proc/self/exe").replace_filename("content");
        int status = std::system(("cd " + Quoted(folder.path) + " && " + Quoted(tool) + " " + options +
                                  " source made >/dev/null 2>complaint")
                                     .c_str());
        // Exit code 1 is a refusal with a reason. A signal or a higher code is a failure of the
        // tool itself, and so is a missing tool, for which the shell returns 127.
        if (!WIFEXITED(status) || WEXITSTATUS(status) > 1) return "it crashes";
        std::ifstream said(folder / "complaint");
        return WEXITSTATUS(status) ? std::string(std::istreambuf_iterator(said), {}) : "";
    }

    TemporaryFolder folder;

private:
    // A quote inside the path closes the quoted part, adds an escaped quote and opens the next
    // part: it's becomes 'it'\''s'.
    static std::string Quoted(const fs::path& path) { return "'" + Replaced(path, "'", "'\\''") + "'"; }
};

}  // namespace

TEST(ContentToolTest, ASlipOfTheDesignersIsRefusedWithItsReason) {
    const std::string shop = "locations/0.json";
    // The columns are the file, the text to replace, what replaces it, and a part of the expected
    // complaint.
    const std::string cases[][4] = {
        {shop, R"("levels": )", R"("levels": "many", "more": )", "0.json"},
        {shop, R"("faster")", R"("fastr")", "nothing is called shop.milestones.2.fastr"},
        {shop, R"("rwlb")", R"("rwbl")", "nothing is called Settings.levels.1.rwbl"},
        {shop, R"("milestones")", R"("stations": [], "milestones")", "a shop needs stations"},
        {shop, "workerMove", "workerFly", "no upgrade does workerFly"},
        {shop, R"("station": 1,)", "", "stationSpeed finds no station 0"},
        {shop, R"("station": 5,)", R"("station": 6,)", "productProfitMultiplier finds no station 6"},
        {shop, R"("service")", R"("plots": [{}], "service")", "plots need their levels"},
        {shop, R"("workers": )", R"("workers": 0, "gardeners": )", "earns nothing"},
        {shop, R"("cost": {"first": )", R"("cost": {"first": 99999999)", "takes more than a year"},
        {"gear.json", R"("Hat")", R"("Shoe")", "is worn nowhere: Shoe"},
        {"gear.json", "]}]}", R"(]}], "effects": []})", "needs one to three effects"},
        {"gear.json", "SellValue", "SellVolume", "can't do SellVolume"},
        {"gear.json", R"("values": [)", R"("values": [1, )", "in four rarities"},
        {"gear.json", "SellValue", "ProductionSpeed", "is no tool"},
        {"cards.json", "Legendary", "Mythical", "asks for cards that are Mythical"},
        {"calendar.json", R"("everyWeeks": )", R"("everyWeeks": -)", "every week"},
    };
    // A fresh copy for each case keeps one slip from hiding the next. If the sources no longer
    // hold the text to replace, nothing is spoiled, the complaint stays empty and the case fails.
    for (auto& [file, sound, wrong, reason] : cases) {
        ContentRun run;
        run.Change(file, sound, wrong);
        EXPECT_THAT(run.Complaint(), testing::HasSubstr(reason));
    }
}

TEST(ContentToolTest, ADocumentThatIsStaleOrCantBeWrittenIsNamed) {
    ContentRun run;
    EXPECT_EQ(run.Complaint(), "");
    EXPECT_EQ(run.Complaint("--check"), "");
    // Putting a 1 before the number keeps the source readable but changes its value, as from 3 to
    // 13, so the document made above no longer matches it.
    run.Change("locations/0.json", R"("customerRate": )", R"("customerRate": 1)");
    EXPECT_THAT(run.Complaint("--check"), testing::HasSubstr("counter.json isn't what its source says"));

    // The link leads into a folder that doesn't exist, so opening it for writing fails whatever
    // rights the user has. The old document has to go first, because a link can't be made over an
    // existing file.
    fs::remove(run.folder / "made/Balance-Sets/counter.json");
    fs::create_symlink("nowhere/counter.json", run.folder / "made/Balance-Sets/counter.json");
    EXPECT_THAT(run.Complaint(), testing::HasSubstr("can't write"));
}
