/*
 * Finds the skin template for a location, an event or a skin id, and caches those of locations by
 * skin id. A location id leads to its level settings, these to the skin id, and that to the cache
 * or else to the stored prefab. CurrentLocationSkin reads only the cache, so GetByLocationIdAsync
 * or LoadForNextLocation must have filled it before.
 */
#include "game/location/location_skin_manager.h"

#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"
#include "game/location/location_skin.h"

namespace {

std::string SkinIdOf(const std::string& id) {
    auto event = EventManager::IsEventId(id) ? GameAccess::gameSettingsManager()->FindEvent(id) : nullptr;
    return event ? event->LocationSkinId() : id;
}

}  // namespace

Ref<LocationSkin> LocationSkinManager::CurrentLocationSkin() const {
    auto settings = gameSettingsManager()->CurrentLocationSettings();
    auto cached = settings ? locationSkinCache.find(settings->SkinId) : locationSkinCache.end();
    return cached == locationSkinCache.end() ? nullptr : cached->second;
}

void LocationSkinManager::GetCurrentLocationSkinAsync(const Callback& callback) {
    GetByLocationIdAsync(gameState()->CurrentLocationId, callback);
}

void LocationSkinManager::GetByLocationIdAsync(std::string_view locationId, const Callback& callback) {
    auto settings = gameSettingsManager()->FindLevelSettings(locationId);
    if (!settings) return callback(nullptr);
    // Makes an empty entry if there is none; it stays empty when no prefab is found, so the next
    // call tries again. GetBySkinIdAsync calls back before it returns, and the captured reference
    // and the lines after it rely on that.
    Ref<LocationSkin>& cached = locationSkinCache[settings->SkinId];
    if (cached) return callback(cached);
    GetBySkinIdAsync(settings->SkinId, [&](Ref<LocationSkin> skin) { cached = skin; });
    callback(cached);
    if (cached) GameEvents::Trigger_LocationSkinInstantiated();
}

void LocationSkinManager::GetBySkinIdAsync(std::string_view skinId, const Callback& callback) {
    std::string name(skinId);
    // Both "forest" and "forest skin" lead to the prefab "forest skin".
    if (!name.ends_with(" skin")) name += " skin";
    callback(assetManager()->FindPrefab<LocationSkin>(name));
}

// Takes id and callback by value, because the routine goes on a frame after its caller has moved
// on.
Routine LocationSkinManager::LoadSkinData(std::string id, Callback callback) {
    co_await NextFrame();
    GetBySkinIdAsync(SkinIdOf(id), callback);
}

Routine LocationSkinManager::PreloadLocationSkinSequence(
    std::string id, std::function<void(AddressableSkinProgress)> callback) {
    return LoadSkinData(id, [callback](Ref<LocationSkin> skin) {
        callback({skin, AddressableLoadProgressReport::Local(bool(skin))});
    });
}

void LocationSkinManager::PreloadLocationBundle(std::string id, std::function<void(bool)> callback) {
    StartRoutine(LoadSkinData(id, [callback](Ref<LocationSkin> skin) { callback(bool(skin)); }));
}

void LocationSkinManager::LoadForNextLocation(std::string id,
                                              std::function<void(AddressableLoadProgressReport)> callback) {
    StartRoutine(PreloadLocationSkinSequence(id, [this, id, callback](AddressableSkinProgress loaded) {
        // Kept under the skin id, the kind of key CurrentLocationSkin looks for. A failed load
        // leaves an earlier entry alone.
        if (loaded.LocationSkin) locationSkinCache[SkinIdOf(id)] = loaded.LocationSkin;
        callback(loaded.ProgressReport);
    }));
}
