#pragma once

#include "game/boot/base_loader.h"

// Gets the newest configuration, and makes sure that the location where the player is has all it needs. From
// an event that hasn't he is brought home. Without his own shop the boot stops: a fresh one would cost him
// it.
class GameConfigPreloader : public BaseLoader {
public:
    float Weight() const override { return 0.125f; }
    std::string Message() const override;

protected:
    bool IsReady() const override;
    Routine Load() override;

private:
    Routine PrepareLocation();
    void BringHome();
};
