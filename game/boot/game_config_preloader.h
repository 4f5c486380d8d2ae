#pragma once

#include "game/boot/base_loader.h"

// Gets the newest configuration, and the balance of the event that the player is at.
class GameConfigPreloader : public BaseLoader {
public:
    float Weight() const override { return 0.125f; }
    std::string Message() const override;

protected:
    bool IsReady() const override;
    Routine Load() override;
};
