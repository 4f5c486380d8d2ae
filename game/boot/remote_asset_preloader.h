#pragma once

#include "game/boot/base_loader.h"

// Chooses how fine the pictures are, and begins to load those of the player's shop.
class RemoteAssetPreloader : public BaseLoader {
public:
    float Weight() const override { return 0.75f; }
    std::string Message() const override;

protected:
    bool IsReady() const override;
    Routine Load() override;

private:
    void DetermineQualityLevel();

    bool isLoading = false;
};
