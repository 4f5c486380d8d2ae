/*
 * Opens the popups by which the app speaks for itself: no network, an old version, privacy,
 * settings, leaving, reviews and reminders. Each test sets the configuration or the pretended
 * device first, then opens the "Popups" scene and either taps its buttons by path or calls the
 * popup's methods. Results are read from visibility, from the saved game state and from what
 * reached the device, such as opened pages and permissions.
 */
#include "engine/touch/input.h"
#include "game/app/android_back_button_manager.h"
#include "game/app/in_app_review_manager.h"
#include "game/app/notification_manager.h"
#include "game/app/popup_force_upgrade.h"
#include "game/app/popup_ios_tracking_message.h"
#include "game/app/popup_must_be_online.h"
#include "game/app/popup_pn_prompt.h"
#include "game/app/popup_privacy_agreement.h"
#include "game/app/popup_quit_game.h"
#include "game/app/popup_rate_us.h"
#include "game/app/popup_settings.h"
#include "game/boosts/popup_fake_ad.h"
#include "tests/game/ui/screen_test.h"

namespace {

class SystemPopupsTest : public ScreenTest {};

}  // namespace

TEST_F(SystemPopupsTest, WithoutNetworkNobodyPlaysUntilARetrySucceeds) {
    Open("Popups");
    Play(0.1);
    auto popup = PopupMustBeOnline::Instance();
    EXPECT_FALSE(popup->IsVisible());
    outside.device.PretendReachability(Reachability::NotReachable);
    // The connection is looked at from time to time, so the popup may take about three seconds to
    // appear.
    Play(3.1);
    EXPECT_TRUE(popup->IsVisible());
    outside.device.PretendReachability({});
    // A network that has come back does not close the popup by itself, and neither does a tap
    // beside it. Only the button does, after checking again.
    Play(3.1);
    EXPECT_TRUE(popup->IsVisible());
    TapOver("Popups/Must Be Online Popup/Content/Overlay");
    EXPECT_TRUE(popup->IsVisible());
    Tap("Popups/Must Be Online Popup/Content/Frame/Body/Answers/Offline");
    Play(1);
    EXPECT_FALSE(popup->IsVisible());
}

TEST_F(SystemPopupsTest, AnOldAppIsSentToTheStoreAndAnUnreadableVersionAsksForNothing) {
    Open("Popups");
    auto popup = PopupForceUpgrade::Instance();
    // The popup is open after 99.1.0, so the next case also proves that a check closes it when the
    // required version can't be read. No version at all and an older one ask for nothing either.
    for (auto [required, isTooOld] :
         {std::pair{"", false}, {"99.1.0", true}, {"soon", false}, {"0.9", false}}) {
        Configure("", std::string(R"(,"androidRequiredVersion":")") + required + '"');
        popup->CheckForceUpgrade();
        EXPECT_EQ(popup->IsVisible(), isTooOld) << required;
    }
}

TEST_F(SystemPopupsTest, ThePrivacyPolicyIsAskedForWhereItIsWanted) {
    // Set before the popups open, because the question comes up without anyone calling Show.
    Configure("", R"(,"requirePrivacyAgreement":1,"privacyPolicyVersion":"3")");
    Open("Popups");
    Play(0.1);
    auto popup = PopupPrivacyAgreement::Instance();
    EXPECT_TRUE(popup->IsVisible());
    popup->OkPressed();
    EXPECT_TRUE(gameState()->HasAgreedToPrivacyPolicy());
    EXPECT_FALSE(popup->IsVisible());
}

TEST_F(SystemPopupsTest, SettingsAreKeptAndTold) {
    Open("Popups");
    Open("Notices");
    auto popup = PopupSettings::Instance();
    popup->Show();
    Play(0.5);
    const std::string rows = "Popups/Settings Popup/Content/Frame/Body/Rows/";
    Tap(rows + "Music/Switch");
    EXPECT_TRUE(gameState()->Options.MuteMusic);
    EXPECT_TRUE(IsActive(rows + "Music/Switch/Off"));
    EXPECT_FALSE(IsActive(rows + "Music/Switch/On"));
    // The second tap starts the notice anew: 1.6 seconds after the first tap it still stands,
    // being 0.8 old, and at 1.2 it has given way to the ID again. Without the new start it would
    // already be gone at the first look.
    popup->PlayerIDTapped();
    Play(0.8);
    popup->PlayerIDTapped();
    Play(0.8);
    EXPECT_EQ(TextAt(rows + "Player/Text"), "Copied To Clipboard!");
    Play(0.4);
    EXPECT_EQ(TextAt(rows + "Player/Text"), "ID: " + gameState()->PlayerID());
}

TEST_F(SystemPopupsTest, OnlyButtonsWithAnAddressAreShown) {
    // Only the terms have an address, so the privacy buttons of both popups must hide while the
    // terms stay.
    Configure("", R"(,"tosUrl":"https://shop.example/terms")");
    Open("Popups");
    PopupSettings::Instance()->Show();
    EXPECT_FALSE(PopupSettings::Instance()->Privacy->Active());
    PopupPrivacyAgreement::Instance()->Show();
    EXPECT_FALSE(PopupPrivacyAgreement::Instance()->Policy->Active());
    EXPECT_TRUE(PopupPrivacyAgreement::Instance()->Terms->Active());
}

TEST_F(SystemPopupsTest, TheBackKeyAsksWhetherToLeave) {
    Make("Keys").Add<AndroidBackButtonManager>();
    Open("Popups");
    // Android's back button arrives as Escape.
    input().KeyDown(Key::Escape);
    Play(0.04);
    EXPECT_TRUE(PopupQuitGame::Instance()->IsVisible());
}

TEST_F(SystemPopupsTest, WhoeverWaitsForAPopupIsCalledOncePerShowing) {
    Open("Popups");
    int calls = 0;
    auto count = [&] { ++calls; };
    PopupFakeAd::Instance()->ShowWithCallback(count);
    EXPECT_EQ(TextAt("Popups/Fake Ad Popup/Content/Frame/Body/Stage/Text"), "Your reward is ready.");
    PopupFakeAd::Instance()->Hide();
    // The callback is spent by the first Hide; a second one must not call it again.
    PopupFakeAd::Instance()->Hide();
    EXPECT_EQ(calls, 1);
    PopupiOSTrackingMessage::Instance()->ShowThenCallback(count);
    // OK already makes the call, so the Hide after it adds nothing and the count goes from 1 to 2.
    PopupiOSTrackingMessage::Instance()->OkPressed();
    PopupiOSTrackingMessage::Instance()->Hide();
    EXPECT_EQ(calls, 2);
}

TEST_F(SystemPopupsTest, WhoLikesTheGameIsLedToItsStorePageAndOthersToSupport) {
    Configure("", R"(,"androidStoreUrl":"https://store.example/game")");
    std::vector<std::string> opened;
    // Catches the addresses instead of opening them; true tells the caller that it worked.
    outside.device.OpenUrlsWith([&](const std::string& url) {
        opened.push_back(url);
        return true;
    });
    Make("Reviews").Add<InAppReviewManager>();
    Open("Popups");
    const std::string body = "Popups/Rate Us Popup/Content/Frame/Body/";
    PopupRateUs::Instance()->Show();
    // Showing the popup is enough to set this, before any answer is given.
    EXPECT_TRUE(gameState()->HasClickedReviewPopup);
    Play(0.5);
    Tap(body + "Prompt/Answers/Yes");
    EXPECT_FALSE(IsActive(body + "Prompt"));
    Tap(body + "Review/Answers/Review");
    EXPECT_EQ(opened, std::vector<std::string>{"https://store.example/game"});
    EXPECT_FALSE(PopupRateUs::Instance()->IsVisible());
    // The popup was left at its review page and must begin with the question again.
    PopupRateUs::Instance()->Show();
    Play(0.5);
    EXPECT_FALSE(IsActive(body + "Review"));
    Tap(body + "Prompt/Answers/No");
    EXPECT_TRUE(IsActive(body + "Support"));
}

TEST_F(SystemPopupsTest, TheStorePageOpensOnceWhenTheStoresOwnPromptFails) {
    Configure("", R"(,"androidStoreUrl":"https://store.example/game","useAndroidInAppReviews":true)");
    auto& reviews = Make("Reviews").Add<InAppReviewManager>();
    // No error opens no page. A failed request or a failed launch opens the store page, and with
    // both errors set it still opens only once.
    for (auto [request, launch, pages] : {std::tuple("", "", 0), {"NoStore", "Busy", 1}, {"", "Busy", 1}}) {
        int opened = 0;
        // Returns the raised count, which is never zero and so reads as success.
        outside.device.OpenUrlsWith([&](const std::string&) { return ++opened; });
        outside.reviews.RequestError = request;
        outside.reviews.LaunchError = launch;
        reviews.RequestInAppReview();
        Play(0.2);
        EXPECT_EQ(opened, pages) << request << "/" << launch;
    }
}

TEST_F(SystemPopupsTest, TheSystemIsAskedForRemindersOnlyAfterAYes) {
    Make("Notifications").Add<NotificationManager>();
    Open("Popups");
    auto popup = PopupPnPrompt::Instance();
    popup->Show();
    popup->NoClicked();
    // A no stays inside the game: the system has not been asked, so its own question is still
    // there for a later yes.
    EXPECT_EQ(outside.notices.PermissionStatus(), LocalNotices::Permission::NotRequested);
    popup->Show();
    popup->YesClicked();
    EXPECT_EQ(outside.notices.PermissionStatus(), LocalNotices::Permission::Allowed);
    EXPECT_FALSE(popup->IsVisible());
}
