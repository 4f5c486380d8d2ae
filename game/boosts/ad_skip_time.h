#pragma once

#include "game/core/timer_manager.h"

// A time, bought with a package, in which whatever asks for a video is free.
class AdSkipTime {
public:
    static bool IsRunning() { return TimerManager::GetTimeLeft("ad_offer_skip") > 0; }

    // For whoever asks every frame: true in the first one without it.
    bool HasJustEnded() {
        bool isRunning = IsRunning();
        return std::exchange(wasRunning, isRunning) && !isRunning;
    }

private:
    bool wasRunning = false;
};
