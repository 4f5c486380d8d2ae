#pragma once

#include "game/boot/base_loader.h"
#include "game/data/config/texts/language.h"

// A boot step for a saved game that takes time to load. It is there before the boot begins, so that there is
// nothing to wait for.
class LocalGameStateLoader : public BaseLoader {
public:
    float Weight() const override { return 0.125f; }
    std::string Message() const override { return Language::Lookup("preloader-game-state", "Loading"); }

protected:
    Routine Load() override {
        TriggerComplete();
        co_return;
    }
};
