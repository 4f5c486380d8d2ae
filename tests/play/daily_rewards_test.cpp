/*
 * Plays the calendar of daily rewards, by plain collecting and by video, and compares what the
 * player owns with the row of the day. Open brings up the popup, Collect takes the waiting reward
 * and checks the gain, and time is moved by BeAway or Restart. The test videos do not end by
 * themselves: a test calls Watch or BreakOff to decide how one goes.
 */
#include "engine/draw/image.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/state/goal_slot_state.h"
#include "game/data/state/goal_state.h"
#include "game/data/state/inventory_manager.h"
#include "game/goals/base_goal_processor.h"
#include "game/goals/main_game_goal_manager.h"
#include "game/rewards/daily_reward_calendar.h"
#include "game/rewards/popup_crate_open.h"
#include "game/rewards/popup_daily_rewards.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/game_test.h"
#include "tests/support/test_shop.h"
#include "tests/support/test_videos.h"

namespace {

constexpr double day = 86400;

class DailyRewardsTest : public GameTest, protected GameAccess {
protected:
    // The review counts as done, so that asking for it does not get between the taps.
    DailyRewardsTest() { gameState()->HasClickedReviewPopup = true; }

    static PopupDailyRewards& Popup() { return *PopupDailyRewards::Instance(); }
    static std::string Message() { return TextAt("Notices/Messages"); }
    // Days count from 1 and the list from 0; a number beyond the list throws.
    static Object& Row(int number) {
        return Popup().RewardsList->CurrentDisplayItems().at(number - 1)->object();
    }
    // Closes whatever is open first, since a popup would cover the button, and then gives the
    // calendar time to appear.
    void Open() {
        Play(0.5);
        popupController()->HideAll();
        Tap(button);
        Play(1.1);
    }
    // He has not paid, and has watched no video, for a long time.
    static void LetHimWatchVideos() {
        gameState()->InstallTimestamp = gameState()->LastRewardedVideoWatched = 1;
    }

    // Collects the day that waits, and holds what came against its row.
    void Collect(DailyRewardSetting row, bool byVideo) {
        // The amounts are read before the tap, because the checks below compare differences. Gems,
        // boosts and gear are each looked at, so a reward of the wrong kind is noticed as well.
        int gems = gameState()->Gems(), held = InventoryManager::CountItem(row.RewardValue);
        size_t gear = gameState()->EquipmentInventory.size();
        Tap(body + (byVideo ? "Buttons/AdCollect" : "Buttons/Collect"));
        if (byVideo) videos.Watch();
        WaitUntil([] { return !Popup().IsVisible(); }, 5);

        ASSERT_EQ(PopupCrateOpen::Instance()->IsVisible(), row.RewardType == "Crate");
        EXPECT_EQ(InventoryManager::CountItem(row.RewardValue) - held,
                  row.RewardType == "Boost" ? row.Quantity : 0);
        EXPECT_EQ(gameState()->EquipmentInventory.size() > gear, row.RewardType == "Crate");
        // The sprite's name comes from the reward's value: "Crate" is replaced by "large-crate-"
        // and "-body" is added, so a value like Crate2 would give large-crate-2-body. The gems are
        // compared only for other rewards.
        if (row.RewardType == "Crate")
            EXPECT_TRUE(ShowsSprite(*PopupCrateOpen::Instance(),
                                    Replaced(row.RewardValue, "Crate", "large-crate-") + "-body"));
        else
            EXPECT_EQ(gameState()->Gems() - gems, row.RewardType == "Gems" ? row.Quantity : 0);
    }
    // Images without a sprite are passed over.
    static bool ShowsSprite(const PopupBase& popup, const std::string& name) {
        return std::ranges::any_of(popup.AllBelow<Image>(), [&](Image* image) {
            return image->sprite() && image->sprite()->Name == name;
        });
    }

    // Members are built in the order of their declaration, so the test videos are installed before
    // the shop is there.
    TestVideos& videos = TestVideos::Install();
    TestShop shop;
    const std::string button = "HUD/Main Game/Daily Reward/Button";
    const std::string body = "Popups/Daily Rewards Popup/Content/Frame/Body/";
};

// The parameter says whether the rewards are collected by video; the whole month is played once
// for each way.
class AMonthOfRewardsTest : public DailyRewardsTest, public testing::WithParamInterface<bool> {};

INSTANTIATE_TEST_SUITE_P(ByVideo, AMonthOfRewardsTest, testing::Bool());

}  // namespace

TEST_P(AMonthOfRewardsTest, EachDayGivesItsRowAndTheThirtyFirstIsTheFirst) {
    bool byVideo = GetParam();
    // A player who has spent money gets the plain button, without a video.
    if (!byVideo) gameState()->TotalVerifiedMoneySpent = 1;
    for (int count = 0; count < 31; ++count) {
        // The calendar has 30 rows: count 29 takes the last, and count 30 gives 30 % 30 = 0, the
        // first again.
        DailyRewardSetting row = gameSettingsManager()->Settings().DailyRewards.at(count % 30);
        SCOPED_TRACE(row.Key);
        // Set again in each round, because watching a video or collecting may have moved these
        // times on.
        LetHimWatchVideos();
        Open();
        EXPECT_TRUE(IsActive(button + "/Badge"));
        EXPECT_TRUE(Row(row.Day).Find("State/Ready")->Active());
        // Both corners of the row must lie in the window, so the list has to scroll to the waiting
        // day by itself.
        Box window = At(body + "List").rect().WorldBox();
        EXPECT_TRUE(window.Contains(Row(row.Day).rect().WorldBox().Min) &&
                    window.Contains(Row(row.Day).rect().WorldBox().Max));

        Collect(row, byVideo);
        Play(0.1);
        EXPECT_FALSE(IsActive(button + "/Badge"));
        popupController()->HideAll();
        // Counts 4, 14 and 24 pass the night with a restart, and after count 7 he stays away for
        // three days. Missed days must not cost him his place.
        if (count % 10 == 4)
            Restart(day);
        else
            BeAway(count == 7 ? 3 * day : day);
    }
    EXPECT_EQ(gameState()->TotalDailyLoginRewardsClaimed, 31);
    // The 31st reward was day 1 of the second round, so day 2 is next.
    EXPECT_EQ(gameState()->GetDailyRewardIndex(), 2);
}

TEST_F(DailyRewardsTest, OnlyTheDayThatIsReadyGivesAnything) {
    Open();
    auto collect = At(body + "Buttons/Collect").Get<Image>();
    EXPECT_EQ(TextAt(body + "Time"), "Ready!");
    EXPECT_EQ(collect->sprite()->Name, "button-green");
    // A tap on the ready row collects like the button does, after which the button turns grey.
    Tap(Row(1));
    Play(0.1);
    EXPECT_EQ(collect->sprite()->Name, "button-grey");
    int gems = gameState()->Gems();
    EXPECT_TRUE(Row(1).Find("Collected")->Active());
    EXPECT_TRUE(Popup().RewardsList->PendingReward);
    // One row for each refusal: the day already taken, the next one, which names the time left,
    // and one further off.
    for (auto [number, message] : {std::pair{1, "You have already collected this reward!"},
                                   {2, "You can collect this in 23h 56m"},
                                   {3, "You can't collect this reward yet!"}}) {
        Tap(Row(number));
        EXPECT_TRUE(Message().starts_with(message)) << Message();
        Play(4);
    }

    // Even a player who may watch videos gets none when the day is already collected, so he does
    // not watch for nothing.
    LetHimWatchVideos();
    Open();
    Tap(body + "Buttons/AdCollect");
    EXPECT_TRUE(Message().starts_with("You can collect this in"));
    Play(1);
    EXPECT_TRUE(videos.Shown.empty());
    EXPECT_EQ(gameState()->Gems(), gems);
}

TEST_F(DailyRewardsTest, AVideoPaysWhenItIsWatchedToItsEndAlsoWithTheCalendarClosed) {
    LetHimWatchVideos();
    int gems = gameState()->Gems();
    Open();
    Tap(body + "Buttons/AdCollect");
    Play(0.1);
    EXPECT_TRUE(IsActive(body + "Buttons/Loading"));
    // A video broken off pays nothing, and the loading sign must go so that he can try again.
    videos.BreakOff();
    WaitUntil([&] { return !IsActive(body + "Buttons/Loading"); });
    EXPECT_EQ(gameState()->Gems(), gems);

    LetHimWatchVideos();
    Open();
    Tap(body + "Buttons/AdCollect");
    // The calendar is closed while the video runs; the reward must not depend on the popup, and
    // the first day's 5 gems still come.
    Popup().Hide();
    Play(0.1);
    videos.Watch();
    Play(1);
    EXPECT_EQ(gameState()->Gems(), gems + 5);
}

TEST_F(DailyRewardsTest, ADayWithAnUnknownBoostStillCounts) {
    // The boost cannot be given, but the day is counted and the calendar moves to day 2; otherwise
    // such a row would hold him there for good.
    EXPECT_TRUE(DailyRewardCalendar::Collect(
        {.Key = "odd", .Day = 1, .RewardType = "Boost", .RewardValue = "none", .Quantity = 1}));
    EXPECT_EQ(InventoryManager::CountItem("none"), 0);
    EXPECT_EQ(gameState()->GetDailyRewardIndex(), 2);
}

TEST_F(DailyRewardsTest, TheDaysGoalsAskForTheRewardAndLeadToIt) {
    TestShop::TravelTo("1");
    MainGameGoalManager::Instance()->ResetAllGoals();
    Play(2);
    auto& slots = gameState()->DailyGoalSlots;
    auto slot =
        std::ranges::find_if(slots, [](auto& one) { return one->GoalState->GoalId == "daily-login"; });
    // The search may find nothing, and the iterator is used below.
    ASSERT_NE(slot, slots.end());
    popupController()->HideAll();
    (*slot)->GoalState->GoalProcessor()->HandleGoPressed();
    Tap(body + "Buttons/Collect");
    // The goal's button has led to the calendar, where collecting must fulfil the goal without
    // further steps.
    WaitUntil([&] { return (*slot)->IsReadyToClaim(); }, 3);
}
