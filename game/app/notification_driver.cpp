/*
 * Passes the game's notices on to the notice service of the device. The constructor registers the
 * channel that Schedule later names in each notice, so both must use the same channelId.
 */
#include "game/app/notification_driver.h"

#include "services/services.h"

AndroidNotificationDriver::AndroidNotificationDriver() {
    constexpr int usualImportance = 3;
    services().notices.RegisterChannel(channelId,
                                       {"Local Notifications", "Local Game Notifications", usualImportance});
    services().notices.RequestPermission();
}

void AndroidNotificationDriver::Schedule(int seconds, const std::string& message, const std::string& title,
                                         int) {
    // The service takes a point in time, not a delay: 3600 seconds asked for at Unix time 1000000
    // gives 1003600.
    services().notices.Plan({channelId, title, message, Clock::UnixSeconds() + seconds, "icon_0", "icon_1"});
}

void AndroidNotificationDriver::CancelAll() { services().notices.CancelAll(); }
void AndroidNotificationDriver::Register() { services().notices.RequestPermission(); }

bool AndroidNotificationDriver::IsRegistered() const {
    // A refusal counts as registered as well, since only NotRequested means that the question is
    // still open.
    return services().notices.PermissionStatus() != LocalNotices::Permission::NotRequested;
}
