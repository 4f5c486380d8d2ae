#pragma once

#include "game/boot/base_loader.h"

// Makes sure that there is still a network before the larger downloads.
class RemotePlayerDataPreloader : public BaseLoader {
public:
    float Weight() const override { return 0.25f; }
    std::string Message() const override;

protected:
    bool IsReady() const override;
    Routine Load() override;
};
