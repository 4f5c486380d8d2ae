/*
 * Registers the tool components, reads their layouts from the project's folder and then listens
 * for scene loads. A loaded scene without a GameScene gets no copy of the tools.
 */
#include "game/devtools/dev_tools.h"

#include "engine/files.h"
#include "engine/object/layouts.h"
#include "game/game.h"
#include "game/location/game_scene.h"

namespace {

void AddToGameScene(int /*index*/) {
    if (world().Scene().GetBelow<GameScene>())
        Copy(*layouts().Template("Developer Tools"), world().Scene()).SetActive(true);
}

}  // namespace

void InstallDevTools() {
    MakeAssetsKnown();
    RegisterDevTools();
    layouts().ReadFolder(ProjectPath("assets/devtools"));
    world().SceneLoaded.Add(&world().Lasting().AddChild("Tool Box"), AddToGameScene);
}
