#include "services/deep_links.h"

#include "tests/services/temporary_folder.h"

#include <gmock/gmock.h>
#include <sys/stat.h>

#include <fstream>

namespace {

// Whoever listens for links.
struct Ear : Mortal {
    void Hear(const std::string& url) { heard.push_back(url); }
    std::vector<std::string> heard;
};

}  // namespace

TEST(DeepLinksTest, ASecondProgramHandsItsLinkToTheGameThatPlaysOnItsFolder) {
    TemporaryFolder folder, other;
    {
        DeepLinks game(folder.path), otherGame(other.path);
        struct stat pipe {};
        ASSERT_EQ(stat((folder.path / "links").c_str(), &pipe), 0);
        EXPECT_EQ(pipe.st_mode & 0777, 0600);

        const std::string longest = "plantaro://x?a=" + std::string(20'000, 'b');
        for (auto& url : {std::string("plantaro://x?coupon=1"), std::string(), longest})
            EXPECT_TRUE(DeepLinks::HandOver(folder.path, url));
        game.Pump();
        Ear ear;
        game.OnLink.Add(&ear, &Ear::Hear);
        game.Pump();
        EXPECT_EQ(ear.heard, (std::vector<std::string>{"plantaro://x?coupon=1", longest}));
        EXPECT_TRUE(game.TakeCall());
        EXPECT_FALSE(game.TakeCall());
        otherGame.Pump();
        EXPECT_FALSE(otherGame.TakeCall());
    }
    EXPECT_FALSE(DeepLinks::HandOver(folder.path, "plantaro://x?coupon=1"));
}

TEST(DeepLinksTest, WhatAKilledGameLeftStandsInNobodysWay) {
    TemporaryFolder folder;
    auto path = folder.path / "links";
    auto leaveFile = [&] { std::ofstream(path) << "plantaro://x?coupon=1\n"; };
    auto leavePipe = [&] { mkfifo(path.c_str(), 0600); };
    for (const std::function<void()>& leave : {std::function<void()>(leaveFile), {leavePipe}}) {
        leave();
        EXPECT_FALSE(DeepLinks::HandOver(folder.path, ""));
        DeepLinks game(folder.path);
        game.Pump();
        EXPECT_FALSE(game.TakeCall());
        EXPECT_TRUE(DeepLinks::HandOver(folder.path, ""));
    }
}
