/*
 * Follows a rewarded video from the request to its one answer, with the music and the reason for
 * lost focus watched along the way. Ask notes each answer as the placement and whether it was
 * paid. Without TestVideos the manager shows a popup in place of a video; once installed,
 * TestVideos lets a test report what a video did, and when. TearDown then checks that the music
 * plays again.
 */
#include "game/boosts/ad_manager.h"

#include <gmock/gmock.h>

#include "engine/sound/sounds.h"
#include "game/app/popup_message.h"
#include "game/boosts/popup_fake_ad.h"
#include "game/data/state/game_state_manager.h"
#include "tests/game/ui/screen_test.h"
#include "tests/support/test_videos.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class AdManagerTest : public ScreenTest {
protected:
    AdManagerTest() {
        Configure("", R"(,"adViewFailRewardLimit":1)");
        Here();
        Open("Popups");
        sounds().OpenInSilence();
        SoundManager::Instance()->PlayMusic();
        Make("Videos").Add<AdManager>();
        Play(0.1);
    }
    // However a video went, the game is as it was.
    void TearDown() override {
        EXPECT_TRUE(sounds().IsMusicPlaying());
        sounds().Close();
        EXPECT_EQ(GameStateManager::LostFocusReason, AppBackgroundReason::Unknown);
        ScreenTest::TearDown();
    }

    void Ask(const std::string& placement) {
        ads().ShowRewardedVideo(placement, [this, placement](bool isRewarded) {
            answers.push_back(placement + (isRewarded ? " paid" : " unpaid"));
        });
    }
    static AdManager& ads() { return *AdManager::Instance(); }

    std::vector<std::string> answers;
};

}  // namespace

TEST_F(AdManagerTest, TheStandInPlaysInAPopupAndPaysWhenThatCloses) {
    Ask("gift");
    Play(1);
    EXPECT_TRUE(sounds().IsMusicPaused());
    EXPECT_EQ(GameStateManager::LostFocusReason, AppBackgroundReason::Unknown);
    // While one is being shown, no other is on offer.
    EXPECT_FALSE(ads().HasRewardedVideoAd());
    EXPECT_THAT(answers, IsEmpty());

    Tap("Popups/Fake Ad Popup/Content/Frame/Body/Buttons/Ok");
    Play(0.1);
    EXPECT_THAT(answers, ElementsAre("gift paid"));
    EXPECT_EQ(gameState()->TotalAdsViewedLast24, 1);
    EXPECT_TRUE(ads().HasRewardedVideoAd());
}

TEST_F(AdManagerTest, ARewardMayFollowTheClosingByThreeSecondsAndLaterOnlyCounts) {
    auto& videos = TestVideos::Install();
    // 2.5 seconds after closing, the reward still pays; 3.5 seconds after it, the request has been
    // answered as unpaid. Both views count towards TotalAdsViewed.
    for (auto [placement, delay] : {std::pair{"soon", 2.5}, {"late", 3.5}}) {
        Ask(placement);
        EXPECT_EQ(GameStateManager::LostFocusReason, AppBackgroundReason::VideoAd);
        videos.BreakOff();
        Play(delay);
        videos.Report(VideoReport::Rewarded);
        Play(0.1);
    }
    EXPECT_THAT(answers, ElementsAre("soon paid", "late unpaid"));
    EXPECT_EQ(gameState()->TotalAdsViewed, 2);
}

TEST_F(AdManagerTest, WithoutAVideoItLoadsAtOnceAndThenEverMoreRarely) {
    auto& videos = TestVideos::Install();
    videos.HasVideos = videos.IsLoaded = false;
    Ask("gift");
    EXPECT_FALSE(sounds().IsMusicPaused());
    Frames(1);
    EXPECT_THAT(answers, ElementsAre("gift unpaid"));
    // The pause doubles after each failed load and stops growing at 64 seconds. Half a second
    // before its end nothing may have been loaded yet, and within the next second it must have
    // been.
    for (double pause : {2, 4, 8, 16, 32, 64, 64}) {
        int loads = videos.Loads;
        Play(pause - 0.5);
        EXPECT_EQ(videos.Loads, loads) << pause;
        WaitUntil([&] { return videos.Loads > loads; }, 1);
    }

    Play(1);
    videos.HasVideos = true;
    Ask("again");
    Frames(1);
    videos.Watch();
    Frames(1);
    EXPECT_THAT(answers, ElementsAre("gift unpaid", "again paid"));
}

TEST_F(AdManagerTest, AVideoThatCannotBeDisplayedPaysWithinTheDailyLimit) {
    auto& videos = TestVideos::Install();
    // The limit of 1 from the constructor is used up by first, so second goes unpaid. A day of
    // 86400 seconds later the count starts afresh.
    for (auto [placement, away] : {std::pair{"first", 0}, {"second", 0}, {"tomorrow", 86400}}) {
        TimerManager::AdvanceTimers(away);
        Ask(placement);
        videos.Report(VideoReport::DisplayFailed);
        Play(0.1);
        // The player gets a message just when the failure was paid.
        EXPECT_EQ(PopupMessage::Instance()->IsVisible(), answers.back().ends_with(" paid"));
        PopupMessage::Instance()->Hide();
    }
    EXPECT_THAT(answers, ElementsAre("first paid", "second unpaid", "tomorrow paid"));
}

TEST_F(AdManagerTest, ASecondRequestEndsTheFirstWhoseReportsDoNotTouchIt) {
    auto& videos = TestVideos::Install();
    Ask("first");
    Ask("second");
    Play(0.1);
    ASSERT_EQ(videos.Shown.size(), 2u);
    // These reports carry the first video's view and must neither pay second nor end it, so the
    // music stays paused.
    videos.Report(VideoReport::Rewarded, videos.Shown[0].View);
    videos.Report(VideoReport::Hidden, videos.Shown[0].View);
    Play(5);
    EXPECT_THAT(answers, ElementsAre("first unpaid"));
    EXPECT_TRUE(sounds().IsMusicPaused());

    videos.Watch();
    Play(5);
    EXPECT_THAT(answers, ElementsAre("first unpaid", "second paid"));
}
