/*
 * Joins a station's row with the product row of the current location, from which its name, icon
 * and prefab are taken. The location is read from the game state on each call, so the answers
 * follow the player when he moves.
 */
#include "game/data/config/rows/product_station_setting.h"

#include "game/core/asset_manager.h"
#include "game/data/config/balance_modifier.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_product_settings.h"
#include "game/data/state/game_state.h"

// The row's raw number is private, so outside callers get only the modified duration.
double ProductStationSetting::Duration() const { return WithBalanceModifier(duration); }

Ptr<const LevelProductSettings> ProductStationSetting::ProductSettings() const {
    return gameSettingsManager()->FindLevelProductSettings(gameState()->CurrentLocationId, StationId);
}

std::string ProductStationSetting::Name() const {
    auto product = ProductSettings();
    // Without a product row here the text is empty rather than a null being followed.
    return product ? product->Label() : "";
}

std::string ProductStationSetting::IconName() const {
    auto product = ProductSettings();
    return product ? product->IconName : "";
}

std::string ProductStationSetting::PrefabName() const {
    auto product = ProductSettings();
    return product ? product->PrefabName : "";
}

Ptr<const Sprite> ProductStationSetting::GetIconSprite() const {
    return assetManager()->FindSprite(IconName());
}
