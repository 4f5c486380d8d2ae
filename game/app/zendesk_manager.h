#pragma once

#include "game/core/singleton.h"

// The way to the people who help players.
class ZendeskManager : public Singleton<ZendeskManager> {
public:
    // Tells them who the player is.
    virtual void AssignPIDUsername() = 0;
    // Tells them which game he plays, with whatever he asks next.
    virtual void AddCustomFields() = 0;
    virtual void OpenSupport() = 0;

    // Does nothing where nobody helps.
    static void AskForHelp() {
        auto support = Instance();
        if (!support) return;
        support->AddCustomFields();
        support->OpenSupport();
    }
};
