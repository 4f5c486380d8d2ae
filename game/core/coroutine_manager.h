#pragma once

#include "engine/routine/routine.h"
#include "game/core/base_game_manager.h"

// Runs what must outlive the object that starts it: requests to the backend, actions after a delay. Work that
// arrives on other threads reaches the main thread through it, spread over the frames.
class CoroutineManager : public BaseGameManager<CoroutineManager> {
public:
    using Action = std::function<void()>;

    // Runs up to the first wait at once.
    static RoutineHandle Spawn(Routine routine);
    static void Stop(RoutineHandle routine) { routine.Stop(); }
    static void StopAll();

    // At the end of this frame.
    static void DoNextFrame(Action action);
    // After so many seconds of game time.
    static void DoLater(Action action, float delay);
    // From any thread, in a frame to come. Ten at most run in one frame, and in one physics step.
    static void ExecuteOnMainThread(Action action);
    static void DoNextFixedUpdate(Action action);

    void Wake();
    void Update();
    void FixedUpdate();
};
