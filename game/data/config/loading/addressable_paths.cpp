#include "game/data/config/loading/addressable_paths.h"

#include "engine/data/numbers.h"
#include "game/data/config/loading/document_download.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/loading/game_config_load_manager.h"

// A configuration from before the app's last update must not ask for assets that are older than the app.
std::string AddressablePaths::Version() {
    std::string current = GameConfigData::CurrentData().Settings.Defaults.AddressablesVersion();
    if (GameConfigLoadManager::HasDownloadedConfig()) return current;
    auto builtIn = GameConfigData::ConfigDataFromBuild();
    if (!builtIn) return current;
    std::string built = builtIn->Settings.Defaults.AddressablesVersion();
    auto currentNumber = ParseNumber<int>(current), builtNumber = ParseNumber<int>(built);
    return currentNumber && builtNumber && *currentNumber < *builtNumber ? built : current;
}

std::string AddressablePaths::LoadPath() { return RemoteUrl("AddressableAssets/" + Version()); }
