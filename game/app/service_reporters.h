#pragma once

#include "game/core/base_game_manager.h"

struct VideoImpression;

// Tells the mobile analytics service what each video that was watched to its end has earned.
class CorvelController : public BaseGameManager<CorvelController> {
public:
    void Start();

private:
    void OnRewarded(const VideoImpression& impression);
};

// Tells the crash reporter whose game this is.
class CrashlyticsInitManager : public BaseGameManager<CrashlyticsInitManager> {
public:
    void Start();

private:
    void OnFirebaseReady();
};
