#pragma once

#include "engine/routine/routine.h"
#include "game/core/base_game_manager.h"
#include "game/location/addressable_load_progress_report.h"

#include <map>

class LocationSkin;

struct AddressableSkinProgress {
    Ref<::LocationSkin> LocationSkin;
    AddressableLoadProgressReport ProgressReport;
};

// Knows the look of every location: a stored template named after its skin.
class LocationSkinManager : public BaseGameManager<LocationSkinManager> {
public:
    using Callback = std::function<void(Ref<LocationSkin>)>;

    // Nothing before it has been asked for once.
    Ref<LocationSkin> CurrentLocationSkin() const;
    // The callbacks get nothing when there is no such skin.
    void GetCurrentLocationSkinAsync(const Callback& callback);
    void GetByLocationIdAsync(std::string_view locationId, const Callback& callback);
    void GetBySkinIdAsync(std::string_view skinId, const Callback& callback);

    // For those who can wait: these take the id of an event or of a skin, and answer a frame later. All skins
    // come with the game, so none of them downloads anything.
    Routine LoadSkinData(std::string id, Callback callback);
    Routine PreloadLocationSkinSequence(std::string id,
                                        std::function<void(AddressableSkinProgress)> callback);
    void PreloadLocationBundle(std::string id, std::function<void(bool isThere)> callback);
    // Also keeps the skin for when the player is there.
    void LoadForNextLocation(std::string id, std::function<void(AddressableLoadProgressReport)> callback);

private:
    std::map<std::string, Ref<LocationSkin>, std::less<>> locationSkinCache;
};
