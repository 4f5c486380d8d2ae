/*
 * Tests that preferences survive runs, failures, kills, damage and a full disk. Values can be read
 * as soon as they are set and reach the disk later; Flush waits for that and tells whether it
 * worked, and Together makes several changes count as one. Most tests therefore close a store and
 * open it again, or read its file directly, to see what really arrived. The kill test runs a
 * second process that saves without end and reports its progress through shared memory.
 */
#include "services/preferences.h"

#include "engine/clock.h"
#include "services/data_files.h"
#include "tests/services/temporary_folder.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/mman.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <fstream>
#include <random>

namespace {

// A saved game as text: its number at the start, then enough more to span many pages of the file.
std::string SavedGame(int number) { return std::to_string(number) + std::string(20000 + number % 7000, 's'); }

// The whole text is built again from its number and compared, so a game mixed from two saves gives
// -1. The length varies with the number: 7001 has 20001 letters behind it, 7002 one more.
int NumberOf(const std::string& game) {
    int number = std::atoi(game.c_str());
    return game == SavedGame(number) ? number : -1;
}

// What a player's game tells of itself from beyond its end.
struct Progress {
    // The highest number set so far, and the highest that a Flush has confirmed. They are volatile
    // because another process changes them while the test waits in a loop.
    volatile int set, safe;
};

// Runs in the forked child and ends by being killed.
[[noreturn]] void SaveForEver(const std::filesystem::path& file, Progress& progress) {
    Preferences preferences(file);
    for (int number = progress.safe + 1;; ++number) {
        // Both values change in one transaction, so after a kill they must still agree.
        preferences.Together([&] {
            preferences.SetText("game", SavedGame(number));
            preferences.SetInt("copy", number);
        });
        progress.set = number;
        // Flushing every third number lets kills fall among confirmed and unconfirmed saves alike.
        if (number % 3 == 0 && preferences.Flush()) progress.safe = number;
    }
}

}  // namespace

TEST(Preferences, KeepKindsOfValuesAcrossRuns) {
    TemporaryFolder folder;
    // A byte that is not valid UTF-8, a zero and a quote. The length is given because the text
    // would otherwise end at the zero.
    std::string odd("\xff\0\"", 3);
    {
        Preferences preferences(folder / "p.db");
        preferences.SetText("text", odd);
        preferences.SetInt("int", -7);
        preferences.SetReal("real", 0.1);
        preferences.SetInt("gone", 1);
        preferences.Delete("gone");
        EXPECT_EQ(preferences.GetText("text"), odd) << "a value is there before it is on disk";
    }
    // The first object was closed without a Flush, so closing alone must have written everything.
    Preferences preferences(folder / "p.db");
    EXPECT_EQ(preferences.GetText("text"), odd);
    EXPECT_EQ(preferences.GetInt("int"), -7);
    EXPECT_EQ(preferences.GetReal("real"), 0.1);
    EXPECT_EQ(preferences.GetText("int", "another kind"), "another kind");
    EXPECT_FALSE(preferences.Has("gone"));

    preferences.DeleteAll();
    EXPECT_FALSE(preferences.Has("text"));
}

TEST(Preferences, AFailureInsideTogetherUndoesAll) {
    TemporaryFolder folder;
    Preferences preferences(folder / "p.db");
    preferences.SetText("game", "old");
    EXPECT_THROW(preferences.Together([&] {
        preferences.DeleteAll();
        preferences.SetText("game", "new");
        throw std::runtime_error("no");
    }),
                 std::runtime_error);
    EXPECT_EQ(preferences.GetText("game"), "old");
    // The undone changes leave nothing behind that would make later writing fail.
    EXPECT_TRUE(preferences.Flush());
}

TEST(Preferences, WhatWasSetBeforeAFailedTogetherGetsToDiskByItself) {
    TemporaryFolder folder;
    Preferences preferences(folder / "p.db");
    preferences.SetText("first", std::string(1'000'000, 'y'));  // keeps the writer busy
    usleep(1000);
    preferences.SetText("game", "saved");
    // Together is held open for 200 milliseconds, so the writer can come to "saved" while the
    // transaction that will fail is under way.
    auto fail = [] {
        usleep(200'000);
        throw std::runtime_error("no");
    };
    EXPECT_THROW(preferences.Together(fail), std::runtime_error);
    auto isOnDisk = [&] { return DataFiles(folder.path).Read("p.db")->find("saved") != std::string::npos; };
    // Looks for up to 5 seconds. There is no Flush here and the store stays open, since either
    // could bring the value to disk and hide that the writer had dropped it.
    for (int tries = 0; tries < 500 && !isOnDisk(); ++tries) usleep(10'000);
    EXPECT_TRUE(isOnDisk());
}

TEST(Preferences, SurviveBeingKilledAtAnyMoment) {
    TemporaryFolder folder;
    // Shared memory outlives the child, so its last report can still be read after the kill.
    auto& progress = *static_cast<Progress*>(
        mmap(nullptr, sizeof(Progress), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));
    std::minstd_rand random(1);
    int stores = 0, highest = 0;
    std::filesystem::path file;
    double end = Clock::RealSeconds() + 10;
    for (int kill = 0; kill < 300 && Clock::RealSeconds() < end; ++kill) {
        if (kill % 50 == 0) {  // an empty store now and then
            file = folder / std::to_string(++stores);
            progress.set = 0;
            progress.safe = 0;
        }
        // The child must get up to 5 numbers further, then has up to 2 milliseconds more, so the
        // kill falls at varying points of a save.
        int last = progress.set + int(random() % 6);
        pid_t child = fork();
        if (child == 0) SaveForEver(file, progress);
        while (progress.set < last) usleep(100);
        usleep(random() % 2000);
        ::kill(child, SIGKILL);
        // The child has to be gone before its store is opened here.
        waitpid(child, nullptr, 0);

        Preferences preferences(file);
        int number = preferences.Has("game") ? NumberOf(preferences.GetText("game")) : 0;
        // More than the confirmed number may have reached the disk, but never less. A store killed
        // before its first save counts as 0.
        ASSERT_GE(number, progress.safe) << "after kill " << kill;
        ASSERT_EQ(number, preferences.GetInt("copy")) << "half a transaction after kill " << kill;
        progress.set = number;
        progress.safe = number;
        highest = std::max(highest, number);
    }
    EXPECT_GT(highest, 0);
    munmap(&progress, sizeof(Progress));
    // One file for each store: a damaged one set aside would add another.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.path), {}), stores)
        << "nothing was set aside";
}

TEST(Preferences, ADamagedStoreIsSetAsideAndTheGameGoesOn) {
    TemporaryFolder folder;
    std::string whole;
    {
        Preferences(folder / "whole").SetText("game", SavedGame(1));
        std::ifstream file(folder / "whole", std::ios::binary);
        whole.assign(std::istreambuf_iterator<char>(file), {});
    }
    std::string scratched = whole;
    std::fill(scratched.begin() + 4096, scratched.begin() + 4200, 'x');
    // Foreign text, three cuts of different length, and a store of full size with 104 bytes
    // overwritten. All five differ in size, so the size can serve as the file's name.
    for (auto& damaged : {std::string("not a database at all"), whole.substr(0, 50), whole.substr(0, 5000),
                          whole.substr(0, whole.size() - 4096), scratched}) {
        auto file = folder / (std::to_string(damaged.size()) + ".db");
        std::ofstream(file, std::ios::binary) << damaged;
        {
            Preferences preferences(file);
            EXPECT_FALSE(preferences.Has("game"));
            preferences.SetText("game", "new");
            EXPECT_TRUE(preferences.Flush());
        }
        EXPECT_EQ(Preferences(file).GetText("game"), "new");
        std::ifstream aside(folder / (std::to_string(damaged.size()) + "-damaged-1.db"), std::ios::binary);
        EXPECT_EQ(std::string(std::istreambuf_iterator<char>(aside), {}), damaged);
    }
}

TEST(Preferences, DamageInUseCostsNothing) {
    TemporaryFolder folder;
    auto file = folder / "p.db";
    {
        Preferences preferences(file);
        preferences.SetText("game", "safe");
        // More than the database keeps in memory.
        for (int i = 0; i < 20; ++i) preferences.SetText(std::to_string(i), std::string(300'000, 'x'));
        ASSERT_TRUE(preferences.Flush());
        // Overwrites everything from byte 4096 on while the store is open. "game" is not set again
        // afterwards, yet it must be in the store that replaces this one.
        std::fstream(file, std::ios::in | std::ios::out | std::ios::binary).seekp(4096)
            << std::string(6'000'000, '?');
        for (int i = 0; i < 20; ++i) preferences.SetText(std::to_string(i), "short");
        EXPECT_TRUE(preferences.Flush());
    }
    Preferences preferences(file);
    EXPECT_EQ(preferences.GetText("game"), "safe");
    EXPECT_EQ(preferences.GetText("7"), "short");
    EXPECT_TRUE(exists(folder / "p-damaged-1.db"));
}

TEST(Preferences, AFullDiskIsReportedAndWaitedOut) {
    TemporaryFolder folder;
    Preferences(folder / "sound.db").SetText("game", "old");
    {
        Preferences preferences(folder / "p.db");
        rlimit roomy, full;
        getrlimit(RLIMIT_FSIZE, &roomy);
        // A file size limit of 0 acts as a full disk. Just the soft limit is lowered, because a
        // lowered hard limit could not be raised again without privileges.
        full = {0, roomy.rlim_max};
        // By default this signal would end the process; ignored, the write fails with an error
        // instead.
        auto before = signal(SIGXFSZ, SIG_IGN);
        setrlimit(RLIMIT_FSIZE, &full);
        preferences.SetText("game", std::string(300'000, 'g'));
        EXPECT_FALSE(preferences.Flush());
        // A second try must fail too, as the value is still waiting.
        EXPECT_FALSE(preferences.Flush());
        EXPECT_EQ(Preferences(folder / "sound.db").GetText("game"), "old") << "reading needs no room";
        setrlimit(RLIMIT_FSIZE, &roomy);
        signal(SIGXFSZ, before);

        EXPECT_TRUE(preferences.Flush()) << "room again";
    }
    EXPECT_EQ(Preferences(folder / "p.db").GetText("game").size(), 300'000u);
}
