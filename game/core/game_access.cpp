/*
 * Gives access to the game's single services and its saved state, and builds on that the shortcuts
 * of BaseComponent and BaseNonComponent. Most getters ask the class for its Instance() on every
 * call and keep nothing here, so what they give may differ from one call to the next. The full
 * class definitions are included here, while the header only declares the names; users of the
 * header thus don't depend on all of these classes.
 */
#include "game/core/game_access.h"

#include "game/app/analytics_manager.h"
#include "game/core/asset_manager.h"
#include "game/core/base_component.h"
#include "game/core/base_non_component.h"
#include "game/core/timer_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/texts/localization_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/inventory_manager.h"
#include "game/events/event_manager.h"
#include "game/location/game_scene.h"
#include "game/location/location_skin_manager.h"
#include "game/ui/flying/doober_controller.h"
#include "game/ui/overlay_message.h"
#include "game/ui/popups/popup_controller.h"
#include "game/ui/sound_manager.h"

// Every getter stands here, next to what it gives; who brings a class adds its own.
Ref<AnalyticsManager> GameAccess::analyticsManager() { return AnalyticsManager::Instance(); }
Ref<AssetManager> GameAccess::assetManager() { return AssetManager::Instance(); }
Ref<DooberController> GameAccess::dooberController() { return DooberController::Instance(); }
Ref<EventManager> GameAccess::eventManager() { return EventManager::Instance(); }
Ref<GameScene> GameAccess::gameScene() { return GameScene::Instance(); }
Ref<GameSettingsManager> GameAccess::gameSettingsManager() { return GameSettingsManager::Instance(); }
// The one getter that goes through another class: the state belongs to GameStateManager, so
// replacing it there shows here at the next call.
Ptr<GameState> GameAccess::gameState() { return GameStateManager::State(); }
Ref<GameStateManager> GameAccess::gameStateManager() { return GameStateManager::Instance(); }
Ref<InventoryManager> GameAccess::inventoryManager() { return InventoryManager::Instance(); }
Ref<LocationSkinManager> GameAccess::locationSkinManager() { return LocationSkinManager::Instance(); }
Ref<LocalizationManager> GameAccess::localizationManager() { return LocalizationManager::Instance(); }
Ref<OverlayMessageManager> GameAccess::overlayMessage() { return OverlayMessageManager::Instance(); }
Ref<PopupController> GameAccess::popupController() { return PopupController::Instance(); }
Ref<SoundManager> GameAccess::soundManager() { return SoundManager::Instance(); }
Ref<TimerManager> GameAccess::timerManager() { return TimerManager::Instance(); }

Ptr<GameStateQuery> GameAccess::gameStateQuery() {
    // Made at the first call and kept until the program ends. Unlike the services, it is there
    // whenever asked for, and all callers share it.
    static GameStateQuery query;
    return &query;
}

// Null while there is no saved state, where a bare `->` would throw; callers have to check. The
// state is fetched once, so the test and the use see the same pointer.
Ptr<GrowLocationState> BaseComponent::LocationState() const {
    auto game = gameState();
    return game ? game->CurrentLocationState() : nullptr;
}
// Follows the same steps as the method of BaseComponent above; a change to one belongs in the
// other.
Ptr<GrowLocationState> BaseNonComponent::LocationState() const {
    auto game = gameState();
    return game ? game->CurrentLocationState() : nullptr;
}
// Has no check for null, unlike LocationState: before the settings manager exists, this throws.
// The pointer leads to the manager's own defaults, not to a copy.
Ptr<const DefaultSettings> BaseComponent::defaultSettings() { return &gameSettingsManager()->Defaults(); }
// Forwards, so that the source of the defaults is decided in one place.
Ptr<const DefaultSettings> BaseNonComponent::defaultSettings() const {
    return BaseComponent::defaultSettings();
}
