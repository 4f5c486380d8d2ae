#include "game/game.h"

#include "engine/clock.h"
#include "engine/engine.h"
#include "services/services.h"

void PlayFrame(double seconds) {
    if (Clock::IsStepped()) Clock::Advance(seconds);
    services().Pump();
    Frame(seconds);
}
