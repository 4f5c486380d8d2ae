#include "game/game.h"

#include "engine/clock.h"
#include "engine/engine.h"
#include "engine/files.h"
#include "engine/object/layouts.h"
#include "engine/object/world.h"
#include "game/components.h"
#include "services/services.h"

void StartGame() {
    RegisterEngine();
    RegisterGame();
    layouts().ReadFolder(ProjectPath("assets"));
    world().SetScenes({"Boot", "Game"});
    world().LoadScene(0);
}

void PlayFrame(double seconds) {
    if (Clock::IsStepped()) Clock::Advance(seconds);
    services().Pump();
    Frame(seconds);
}
