#pragma once

#include "game/boot/base_loader.h"

struct TimeSyncResult;

// Sets the game clock from the backend. A new install may start with the device's time; anyone else has to be
// online.
class ServerTimeSyncLoader : public BaseLoader {
public:
    float Weight() const override { return 0.125f; }
    std::string Message() const override;

protected:
    bool IsReady() const override;
    Routine Load() override;

private:
    void Synced(const TimeSyncResult& result);
    void StampNewInstall();
};
