/*
 * Downloads the configuration, then checks that the player's location can be used. Load goes
 * through the network check, the download, PrepareLocation and a final check; a failure at either
 * check opens the error panel and returns without TriggerComplete, which holds the boot at this
 * step.
 */
#include "game/boot/game_config_preloader.h"

#include "game/boot/preloader_scene.h"
#include "game/core/device_state_manager.h"
#include "game/data/config/loading/game_config_load_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/events/event_manager.h"
#include "game/travel/destination.h"

std::string GameConfigPreloader::Message() const {
    return Language::Lookup("preloader-game-config", "Counting your Cash");
}

bool GameConfigPreloader::IsReady() const { return GameConfigLoadManager::Instance(); }

Routine GameConfigPreloader::Load() {
    if (!DeviceStateManager::IsConnectedToInternet()) {
        PreloaderScene::Instance()->ShowNoInternet("config, no internet");
        co_return;
    }
    TriggerProgress(0.25f);
    GameConfigLoadManager::Instance()->DownloadConfig();
    co_await Until([] { return !GameConfigLoadManager::IsDownloadingConfig(); });
    co_await PrepareLocation();
    // Read after PrepareLocation, which may have changed CurrentLocationId.
    Destination here(gameState()->CurrentLocationId);
    if (!here.IsReady()) {
        PreloaderScene::Instance()->ShowError("config, location missing", {{"location_id", here.Id()}});
        co_return;
    }
    TriggerComplete();
    GameEvents::Trigger_PreloaderConfigComplete();
    TriggerProgress(1);
}

Routine GameConfigPreloader::PrepareLocation() {
    Destination here(gameState()->CurrentLocationId);
    co_await here.FetchBalance();
    // Leaves when the location is ready, but also when it isn't ready and is no event; Load then
    // reports the error.
    if (here.IsReady() || !here.IsEvent()) co_return;
    Destination home(EventManager::MainLocationToReturnTo());
    co_await home.FetchBalance();
    if (home.IsReady()) BringHome();
}

// The event's records stay, for its rewards.
void GameConfigPreloader::BringHome() {
    GameState& game = *gameState();
    // CurrentLocationId takes the main location and PreviousLocationId the event, so the next line
    // collects the cash at home and not in the event.
    game.PreviousLocationId = std::exchange(game.CurrentLocationId, EventManager::MainLocationToReturnTo());
    game.CurrentLocationState()->CollectUncollectedCash();
    GameEvents::Trigger_LocationChanged();
}
