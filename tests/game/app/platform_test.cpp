/*
 * Checks two things that depend on the platform: objects meant for another platform switch
 * themselves off, and the iOS tracking question is remembered, answered and reported to analytics.
 */
#include "game/app/analytics_manager.h"
#include "game/app/hide_if_not_platform.h"
#include "game/app/ios_tracking_transparency_manager.h"
#include "game/core/coroutine_manager.h"
#include "tests/support/game_test.h"

TEST_F(GameTest, PartsOfOtherPlatformsAreHidden) {
    Object& android = Make("android");
    android.Add<HideIfNotPlatform>();
    Object& phone = Make("phone");
    // Keeps the component from waking before its Platform is set; switching the object on
    // afterwards lets it decide with the right value.
    phone.SetActive(false);
    phone.Add<HideIfNotPlatform>().Platform = RuntimePlatform::IPhonePlayer;
    phone.SetActive(true);
    EXPECT_TRUE(android.Active());
    EXPECT_FALSE(phone.Active());
}

TEST_F(GameTest, TheAnswerToTheTrackingQuestionIsKept) {
    Make("managers").Add<CoroutineManager>();
    Make("analytics").Add<AnalyticsManager>();
    using Tracking = iOSTrackingTransparencyManager;
    EXPECT_FALSE(Tracking::HasSeenNativePromptForPermission());
    Tracking::PromptForTrackingPermission();
    // That the question was put is known at once, while the answer arrives only after some time
    // has passed.
    EXPECT_TRUE(Tracking::HasSeenNativePromptForPermission());
    EXPECT_FALSE(Tracking::HasAuthStatusFromNativePrompt());
    Play(0.02);
    EXPECT_EQ(Tracking::PermissionStatus(), 3);
    EXPECT_EQ(outside.recorder.Entries().front().name, "idfa_prompt_show");
    EXPECT_EQ(outside.recorder.Entries().back().name, "idfa_prompt_result");
}
