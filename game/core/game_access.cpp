#include "game/core/game_access.h"

#include "game/core/asset_manager.h"
#include "game/core/base_component.h"
#include "game/core/base_non_component.h"
#include "game/data/config/game_settings_manager.h"
#include "game/online/analytics_manager.h"

// Every getter stands here, next to what it gives; who brings a class adds its own.
Ref<AnalyticsManager> GameAccess::analyticsManager() { return AnalyticsManager::Instance(); }
Ref<AssetManager> GameAccess::assetManager() { return AssetManager::Instance(); }

Ref<GameSettingsManager> GameAccess::gameSettingsManager() { return GameSettingsManager::Instance(); }
Ptr<GameState> GameAccess::gameState() { return nullptr; }

Ptr<GrowLocationState> BaseComponent::LocationState() const { return nullptr; }
Ptr<GrowLocationState> BaseNonComponent::LocationState() const { return nullptr; }
Ptr<const DefaultSettings> BaseComponent::defaultSettings() { return &gameSettingsManager()->Defaults(); }
Ptr<const DefaultSettings> BaseNonComponent::defaultSettings() const {
    return BaseComponent::defaultSettings();
}
