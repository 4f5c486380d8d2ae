/*
 * Plans the notices for the time when the player is away. Leaving or quitting the game cancels the
 * earlier plans and works out new ones from the daily reward calendar and the active event; a
 * completed bootup cancels them again. All of it goes through one driver, made on first use.
 */
#include "game/app/notification_manager.h"

#include <ctime>

#include "engine/clock.h"
#include "engine/text/rich_text.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/texts/language.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state_manager.h"
#include "game/events/event_manager.h"
#include "game/rewards/daily_reward_calendar.h"
#include "game/rewards/popup_daily_rewards.h"

namespace {

constexpr int64_t lastHoursOfEvent = 4 * 3600;

}  // namespace

INotificationDriver& NotificationManager::NotificationDriver() {
    // Making the driver registers the channel and asks for the permission, so the first call of
    // any method that needs it does this too, even a mere cancel.
    if (!mINotificationDriver) mINotificationDriver = std::make_unique<AndroidNotificationDriver>();
    return *mINotificationDriver;
}

// Who watches a video or pays hasn't left.
void NotificationManager::OnGamePaused() {
    if (GameStateManager::LostFocusReason == AppBackgroundReason::Unknown) ScheduleNotifications();
}

void NotificationManager::ScheduleNotifications() {
    // Returns before the cancelling, so without a game the earlier plans stay.
    if (!gameState()) return;
    NotificationDriver().CancelAll();
    ScheduleDailyReward();
    ScheduleEventEnd();
}

void NotificationManager::ScheduleDailyReward() {
    auto calendar = PopupDailyRewards::Instance();
    // No notice when no reward is pending, or when the timer has already expired and there is
    // nothing left to wait for.
    if (!calendar || !calendar->RewardsList->PendingReward || DailyRewardCalendar::HasTimerExpired()) return;
    NotificationDriver().Schedule(
        int(DailyRewardCalendar::SecondsUntilNext()),
        Language::Lookup("daily-reward-ready",
                         "Your daily reward is ready! Play now to collect your free reward."),
        "", 0);
}

void NotificationManager::ScheduleEventEnd() {
    auto event = EventManager::ActivePlayerEvent();
    auto setting = event ? event->eventSetting() : nullptr;
    // With four hours or less to go, the delay below would be zero or negative. With five hours
    // left, it is 18000 - 14400 = 3600 seconds.
    if (!setting || setting->TimeRemaining() <= lastHoursOfEvent) return;
    std::string message = Language::Lookup("event-ends-4hours", "The Event ends in 4 hours!");
    NotificationDriver().Schedule(int(setting->TimeRemaining() - lastHoursOfEvent),
                                  Replaced(message, "{0}", Translated(setting->Name)), "", 0);
}

int NotificationManager::PadForTimeZone(int secondsTillNotif, int localHourToNotify) {
    auto now = std::time_t(Clock::UnixSeconds());
    // A negative delay counts as none, so the day is never one before today.
    std::time_t due = now + std::max(secondsTillNotif, 0);
    std::tm date{};
    localtime_r(&due, &date);
    date.tm_hour = localHourToNotify;
    date.tm_min = date.tm_sec = 0;
    // At 20:00, a notice due in 3600 seconds and wanted at 9 first gives 9:00 today, which is
    // past; the next day makes it 13 hours, or 46800 seconds. A day beyond the month's end is
    // fine, as mktime carries it into the next month.
    if (std::mktime(&date) <= now) ++date.tm_mday;
    return int(std::mktime(&date) - now);
}
