/*
 * Tries how a second program passes its link to the running game through the pipe "links" in the
 * game's folder. HandOver waits for an answer, so it runs on a thread of its own while the test's
 * thread calls Pump, which takes in the link and tells the listeners of OnLink. With no game
 * there, or one that ends first, HandOver returns false.
 */
#include "services/deep_links.h"

#include "tests/services/temporary_folder.h"

#include <gmock/gmock.h>
#include <sys/stat.h>

#include <fstream>
#include <future>

namespace {

// Whoever listens for links.
struct Ear : Mortal {
    void Hear(const std::string& url) { heard.push_back(url); }
    std::vector<std::string> heard;
};

// As a second program does, which stays until the game has heard.
std::future<bool> Call(const std::filesystem::path& folder, const std::string& url) {
    return std::async(std::launch::async, DeepLinks::HandOver, folder, url);
}

// The game answers while it is pumped, so waiting for the call without pumping would never end.
bool IsHeard(DeepLinks& game, const std::filesystem::path& folder, const std::string& url) {
    auto call = Call(folder, url);
    while (call.wait_for(std::chrono::milliseconds(1)) != std::future_status::ready) game.Pump();
    return call.get();
}

}  // namespace

TEST(DeepLinksTest, ASecondProgramHandsItsLinkToTheGameThatPlaysOnItsFolder) {
    TemporaryFolder folder, other;
    {
        DeepLinks game(folder.path), otherGame(other.path);
        struct stat pipe {};
        ASSERT_EQ(stat((folder.path / "links").c_str(), &pipe), 0);
        EXPECT_EQ(pipe.st_mode & 0777, 0600);

        Ear ear;
        game.OnLink.Add(&ear, &Ear::Hear);
        // At 20,015 bytes this is longer than the 4096 that Linux writes to a pipe in one piece,
        // so it can arrive in parts that the game has to join.
        const std::string longest = "plantaro://x?a=" + std::string(20'000, 'b');
        for (auto& url : {std::string("plantaro://x?coupon=1"), std::string(), longest})
            EXPECT_TRUE(IsHeard(game, folder.path, url));
        EXPECT_EQ(ear.heard, (std::vector<std::string>{"plantaro://x?coupon=1", longest}));
        // Three calls came, one of them without a link, and together they leave a single yes to
        // take.
        EXPECT_TRUE(game.TakeCall());
        EXPECT_FALSE(game.TakeCall());
        otherGame.Pump();
        EXPECT_FALSE(otherGame.TakeCall());
    }
    EXPECT_FALSE(DeepLinks::HandOver(folder.path, "plantaro://x?coupon=1"));
}

TEST(DeepLinksTest, AGameThatEndsLeavesTheLinkToTheOneWhoBroughtIt) {
    TemporaryFolder folder;
    auto game = std::make_unique<DeepLinks>(folder.path);
    Ear ear;
    game->OnLink.Add(&ear, &Ear::Hear);
    game->Close();
    auto call = Call(folder.path, "plantaro://x?coupon=1");
    for (int i = 0; i < 10; ++i) {
        game->Pump();
        EXPECT_EQ(call.wait_for(std::chrono::milliseconds(10)), std::future_status::timeout);
    }
    game.reset();
    EXPECT_FALSE(call.get());
    EXPECT_TRUE(ear.heard.empty());
}

TEST(DeepLinksTest, WhatAKilledGameLeftStandsInNobodysWay) {
    TemporaryFolder folder;
    auto path = folder.path / "links";
    auto leaveFile = [&] { std::ofstream(path) << "plantaro://x?coupon=1\n"; };
    auto leavePipe = [&] { mkfifo(path.c_str(), 0600); };
    for (const std::function<void()>& leave : {std::function<void()>(leaveFile), {leavePipe}}) {
        leave();
        // Nobody reads what was left, and opening a pipe for writing waits for a reader by
        // default; HandOver must still come back with a no.
        EXPECT_FALSE(DeepLinks::HandOver(folder.path, ""));
        DeepLinks game(folder.path);
        Ear ear;
        game.OnLink.Add(&ear, &Ear::Hear);
        game.Pump();
        EXPECT_FALSE(game.TakeCall());
        EXPECT_TRUE(IsHeard(game, folder.path, ""));
    }
}
