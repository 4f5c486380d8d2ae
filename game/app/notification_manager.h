#pragma once

#include "game/app/notification_driver.h"
#include "game/core/base_game_manager.h"

// Reminds the player of the game while it is closed: when his next daily reward is ready, and when his event
// has four hours left.
class NotificationManager : public BaseGameManager<NotificationManager> {
public:
    // In place of all that were planned before.
    void ScheduleNotifications();

    // Asks the system for the permission.
    void RegisterForNotifications() { NotificationDriver().Register(); }
    bool IsRegistered() { return NotificationDriver().IsRegistered(); }
    std::string GetDeviceToken() { return NotificationDriver().GetToken(); }

    // The seconds until that hour of the device's clock, on the day on which a notice is due; on the next
    // where it is past.
    static int PadForTimeZone(int secondsTillNotif, int localHourToNotify);

    void OnBootupCompleted() override { NotificationDriver().CancelAll(); }
    void OnGamePaused() override;
    void OnGameQuit() override { ScheduleNotifications(); }

private:
    INotificationDriver& NotificationDriver();
    void ScheduleDailyReward();
    void ScheduleEventEnd();

    std::unique_ptr<INotificationDriver> mINotificationDriver;
};
