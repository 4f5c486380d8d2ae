#pragma once

#include "game/core/timer_manager.h"

// A time, bought with a package, in which whatever asks for a video is free.
class AdSkipTime {
public:
    static double SecondsLeft() { return std::max(0.0, TimerManager::GetTimeLeft(timer)); }
    static bool IsRunning() { return SecondsLeft() > 0; }
    static void Extend(double seconds) { TimerManager::SetTimeLeft(timer, SecondsLeft() + seconds); }

    // For whoever asks every frame: true in the first one without it.
    bool HasJustEnded() {
        bool isRunning = IsRunning();
        return std::exchange(wasRunning, isRunning) && !isRunning;
    }

private:
    static constexpr const char* timer = "ad_offer_skip";

    bool wasRunning = false;
};
