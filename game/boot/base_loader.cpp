/*
 * Runs one boot step: StartLoader keeps the two callbacks, and Run waits for IsReady before it
 * hands over to Load.
 */
#include "game/boot/base_loader.h"

#include "engine/clock.h"
#include "game/boot/preloader_scene.h"

void BaseLoader::StartLoader(ProgressCallBackHandler progress, CompleteCallBackHandler complete) {
    onProgress = std::move(progress);
    onComplete = std::move(complete);
    StartRoutine(Run());
}

void BaseLoader::TriggerComplete() {
    isCompleted = true;
    onComplete(*this);
}

// Measured in real time, since the game clock stands still without a saved game.
Routine BaseLoader::Run() {
    constexpr double longestWait = 30;
    double end = Clock::RealSeconds() + longestWait;
    co_await Until([this, end] { return IsReady() || Clock::RealSeconds() >= end; });
    // Until ends for either reason, so readiness is asked again; a step that is ready just at the
    // limit still runs.
    if (!IsReady()) {
        PreloaderScene::Instance()->ShowTimeout(int(longestWait));
        co_return;
    }
    hasStarted = true;
    co_await Load();
}
