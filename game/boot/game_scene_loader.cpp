/*
 * Starts loading the "Game" scene and reports progress each frame; its loop has no exit, as
 * PreloaderScene::SceneWasLoaded ends the boot.
 */
#include "game/boot/game_scene_loader.h"

#include "engine/object/world.h"
#include "game/data/config/texts/language.h"

std::string GameSceneLoader::Message() const {
    return Language::Lookup("preloader-game-scene", "Counting your Cash ...");
}

Routine GameSceneLoader::Load() {
    world().LoadSceneLater("Game");
    while (true) {
        co_await EndOfFrame();
        TriggerProgress(world().LoadProgress());
    }
}
