// What the services around the game get to know while it is played.
#include "engine/draw/canvas.h"
#include "engine/draw/screen.h"
#include "game/app/test_group_manager.h"
#include "game/app/zendesk_manager.h"
#include "game/boosts/ad_manager.h"
#include "game/boosts/popup_fake_ad.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/rows/iap_info_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/attribution_info_state.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state_manager.h"
#include "game/rewards/popup_daily_rewards.h"
#include "game/store/iap_manager.h"
#include "game/travel/popup_open_location.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/test_mail.h"
#include "tests/support/test_shop.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

class OutsideServicesTest : public GameTest, protected GameAccess {
protected:
    // Keeps the order and the repetitions, so that a comparison with an exact list also finds a
    // report that was sent twice.
    std::vector<std::string> Recorded(const std::string& service, std::string_view beginning = "") {
        std::vector<std::string> names;
        for (auto& entry : outside.recorder.Entries())
            if (entry.service == service && entry.name.starts_with(beginning)) names.push_back(entry.name);
        return names;
    }
    // In how many minutes each comes.
    std::vector<long> Notices() {
        std::vector<long> minutes;
        // Counted from the present moment and rounded to the nearest minute, so that a few seconds
        // of play do not upset the comparison.
        for (auto& notice : outside.notices.Planned())
            minutes.push_back(std::lround((notice.FireTime - Clock::UnixSeconds()) / 60));
        return minutes;
    }
};

}  // namespace

TEST_F(OutsideServicesTest, AttributionHearsOfEachLocationMilestoneAndPurchaseOnce) {
    // The token is there while the game boots and is taken away again, so that it does not stay in
    // the environment of later tests.
    setenv("PLANTARO_ATTRIBUTION_TOKEN", "token", 1);
    Boot();
    Play(1);
    unsetenv("PLANTARO_ATTRIBUTION_TOKEN");
    EXPECT_EQ(gameState()->AttributionInfo->network, "Organic");

    // Six videos go past the milestones at 1 and 5. The sixth must add an impression but no
    // further milestone.
    for (int video = 0; video < 6; ++video) {
        AdManager::Instance()->ShowRewardedVideo("test", {});
        WaitUntil([] { return PopupFakeAd::Instance()->IsVisible(); });
        PopupFakeAd::Instance()->Hide();
        Play(1);
    }
    IAPManager::Instance()->BuyProductID("plantaro.gems.2", {}, {});
    Tap("Popups/Test Sheet/Content/Frame/Body/Paid");
    Play(1);
    popupController()->HideAll();
    TestShop::TravelTo("1");
    // Marked as unseen, so that the popup counts as new. Showing it again after a restart must not
    // report the level a second time.
    gameState()->CurrentLocationState()->HasSeenOpenPopup = false;
    for (int start = 0; start < 2; ++start) {
        PopupOpenLocation::Instance()->Show();
        Restart();
    }
    EXPECT_THAT(Recorded("attribution"),
                ElementsAre("start", "ad_view_1", "ad_view_5", "purchase", "level_1_reached"));
    EXPECT_THAT(Recorded("mobile-analytics", "adj_"),
                ElementsAre("adj_ad_view_1", "adj_ad_view_5", "adj_level_1_reached"));
    EXPECT_EQ(Recorded("mobile-analytics", "ad_impression").size(), 6);
    // One start from Boot and two from the restarts in the loop.
    EXPECT_EQ(Recorded("crash-reports", "start").size(), 3);
    EXPECT_NEAR(gameState()->TotalVerifiedMoneySpent,
                gameSettingsManager()->FindIAPSetting("plantaro.gems.2")->PriceUSD(), 0.001);
}

TEST_F(OutsideServicesTest, PauseAndQuitLeaveOneNoticeOfAnEventsEnd) {
    TestShop shop("harvest");
    auto event = gameState()->FindEventState(gameState()->CurrentLocationId)->eventSetting();
    // Leaving for a video is no real departure and plans nothing. The reason is set once and the
    // next absence does plan a notice, so it must hold for one absence only.
    GameStateManager::LostFocusReason = AppBackgroundReason::VideoAd;
    BeAway(1);
    EXPECT_THAT(Notices(), ElementsAre());
    BeAway(1);
    world().Quit();
    // Pausing and quitting both plan, yet one notice remains. It comes 240 minutes before the end:
    // with 3000 minutes left, in 2760.
    EXPECT_THAT(Notices(), ElementsAre(std::lround(double(event->TimeRemaining()) / 60) - 240));

    // Comes back with three hours left. That is less than the four hours of lead, so the old
    // notice is gone and leaving plans no new one.
    Restart(double(event->TimeRemaining()) - 3 * 3600);
    EXPECT_THAT(Notices(), ElementsAre());
    BeAway(1);
    EXPECT_THAT(Notices(), ElementsAre());
}

TEST_F(OutsideServicesTest, LeavingAfterTheDailyRewardPlansOneNoticeOfTheNext) {
    Boot();
    // Before the reward has been collected, leaving plans nothing.
    BeAway(1);
    EXPECT_THAT(Notices(), ElementsAre());
    PopupDailyRewards::Instance()->ShowDailyRewards();
    Tap("Popups/Daily Rewards Popup/Content/Frame/Body/Buttons/Collect");
    Play(2);
    BeAway(3600);
    Play(1);
    BeAway(1);
    // Changed just before quitting, to show that the text is written in the language chosen at
    // that moment.
    Language::SetSelectedLanguage("German");
    world().Quit();
    // Whole-number division gives 1376, so 1377 minutes are expected. The earlier absences leave
    // no second notice behind.
    EXPECT_THAT(Notices(), ElementsAre(82600 / 60 + 1));
    EXPECT_THAT(outside.notices.Planned()[0].Text, testing::StartsWith("Deine Tagesbelohnung"));
}

TEST_F(OutsideServicesTest, ATestGroupOutlastsARestartAndALinkChangesIt) {
    auto offer = [](float odds) {
        auto config = std::make_shared<GameConfigData>(*GameConfigData::ConfigDataFromBuild());
        TestGroupSetting& test = config->Settings.TestGroups.emplace_back();
        test.TestId = "idea";
        test.Odds = odds;
        // Twice the start time lies far ahead, so the test group does not run out while the game
        // is restarted.
        test.EndTimestamp = 2 * StartTime;
        GameConfigData::SaveToCache(config, "");
    };
    offer(100);
    Boot();
    EXPECT_TRUE(TestGroupManager::IsInGroup("idea"));
    // With odds of 0 nobody would be drawn any more. Whoever is still in the group after the
    // restart was remembered, not drawn again.
    offer(0);
    Restart();
    EXPECT_TRUE(TestGroupManager::IsInGroup("idea"));
    TestMail::Send("testGroup=1&group=idea&assign=0");
    WaitUntil([] { return !TestGroupManager::IsInGroup("idea"); });
    // The cached document is removed here, because the fixture does not do it.
    GameConfigData::RemoveFromCache();
}

TEST_F(OutsideServicesTest, SupportGetsThePlayerAndHisBuildAndTellsOfReplies) {
    Boot();
    Tap("HUD/Menu");
    Tap("Popups/Settings Popup/Content/Frame/Body/Rows/Help/Support");
    EXPECT_THAT(
        outside.support.TicketText(),
        testing::StartsWith(gameState()->PlayerID() + "\nVersion: 1.0.0\nPlatform: Android\nConfig: "));
    EXPECT_THAT(TextAt("Notices/Messages"), testing::HasSubstr("copied"));

    std::vector<bool> news;
    for (int comments : {1, 2}) {
        // Only ticket b gains a comment, and only in the second round; the first makes the counts
        // known.
        outside.support.OpenTickets = {{"a", 1}, {"b", comments}, {"c", 1}};
        ZendeskManager::Instance()->CheckForUnreadTickets([&](bool hasNews) { news.push_back(hasNews); });
        Play(0.1);
    }
    // Two checks of three tickets could give six answers. Five are expected with the true one
    // last, which fits a check that ends at the first ticket with news.
    EXPECT_THAT(news, ElementsAre(false, false, false, false, true));
}

TEST_F(OutsideServicesTest, TheHudKeepsClearOfANotch) {
    // Set before the game starts, so that the layout knows the notch from its first frame.
    screen().SetSafeArea({{70, 16}, {1280, 720}});
    BootInSecondShop();
    Play(2);
    popupController()->HideAll();
    Play(1);
    SavePicture("hud-beside-notch");
    Box hud = At("HUD").Get<Canvas>()->PixelBox();
    // The length of the difference covers both axes at once, with a tenth of a pixel allowed for
    // rounding.
    EXPECT_LT((hud.Min - Vec2{70, 16}).Length(), 0.1);
    EXPECT_LT((hud.Max - Vec2{1280, 720}).Length(), 0.1);
    // The button has moved with the HUD, and the tap shows that it is still hit in its new place.
    Tap("HUD/Menu");
    EXPECT_TRUE(IsActive("Popups/Settings Popup/Content"));
}
