#pragma once

#include "game/boot/base_loader.h"

// Loads the game scene in place of the boot scene, which ends with it.
class GameSceneLoader : public BaseLoader {
public:
    float Weight() const override { return 0.25f; }
    std::string Message() const override;

protected:
    Routine Load() override;
};
