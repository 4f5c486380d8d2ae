#pragma once

#include "game/core/base_game_manager.h"

#include <map>

class LocationSkin;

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

private:
    std::map<std::string, Ref<LocationSkin>, std::less<>> locationSkinCache;
};
