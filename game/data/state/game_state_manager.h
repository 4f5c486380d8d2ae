#pragma once

#include "engine/data/shared.h"
#include "engine/routine/routine.h"
#include "game/core/base_game_manager.h"
#include "game/data/state/timestep.h"

// Why the app is about to leave the foreground. A video or a payment is no real absence.
enum class AppBackgroundReason { Unknown, VideoAd, IAP };

// Holds the live saved game, and lets game time pass in it.
class GameStateManager : public BaseGameManager<GameStateManager> {
public:
    // Nothing before the save manager has loaded or made a game.
    static Ptr<GameState> State();
    // The game that was live before stays in memory for the run, for those who still hold a record of it.
    static void SetState(Shared<GameState> state);

    static inline AppBackgroundReason LostFocusReason = AppBackgroundReason::Unknown;

    // Runs the countdown timers on and, unless it is frame time, pays every location for the time away.
    void AddSeconds(double seconds, TimestepReason reason);

    // The step made last, and who wants to hear of long ones.
    Timestep CurrentTimeStep;
    Signal<const Timestep&> OnTimeSync;

    void Start();

private:
    // Evens out what older versions of the game have left behind.
    Routine MendLoadedGame();
    void PayTimeAway(double seconds);
};
