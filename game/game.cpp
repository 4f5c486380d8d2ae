/*
 * Brings the game up and drives its frames; pictures, classes and layouts are ready before the
 * first scene loads.
 */
#include "game/game.h"

#include "engine/clock.h"
#include "engine/draw/atlases.h"
#include "engine/engine.h"
#include "engine/files.h"
#include "engine/object/layouts.h"
#include "engine/object/world.h"
#include "game/components.h"
#include "services/services.h"

namespace {

bool ReadAssets() {
    RegisterEngine();
    RegisterGame();
    layouts().ReadFolder(ProjectPath("assets"));
    return true;
}

void PreparePictures() {
    for (const char* folder : CommonArtFolders) atlases().Prepare(folder);
}

}  // namespace

// A static local is initialised once, so later calls read nothing again.
void MakeAssetsKnown() { static const bool known [[maybe_unused]] = ReadAssets(); }

void StartGame() {
    PreparePictures();
    MakeAssetsKnown();
    world().SetScenes({"Boot", "Game"});
    world().LoadScene(0);
}

void PlayFrame(double seconds) {
    // The clock moves first, so that Pump and Frame see the new time.
    if (Clock::IsStepped()) Clock::Advance(seconds);
    services().Pump();
    Frame(seconds);
}
