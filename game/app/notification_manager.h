#pragma once

#include "game/core/singleton.h"

// Reminds the player of the game while it is closed.
class NotificationManager : public Singleton<NotificationManager> {
public:
    // Asks the system for the permission.
    virtual void RegisterForNotifications() = 0;
};
