#pragma once

#include "engine/object/ref.h"

class AnalyticsManager;
class AssetManager;
class DooberController;
class EventManager;
class GameScene;
class GameSettingsManager;
class GameState;
class GameStateManager;
class GameStateQuery;
class GrowLocationState;
class InventoryManager;
class LocalizationManager;
class LocationSkinManager;
class OverlayMessageManager;
class PopupController;
class SoundManager;
class TimerManager;
struct DefaultSettings;

// The way from any class to the game's single services and to what is saved. Each getter gives the one
// instance, or nothing while there is none; `->` on nothing throws NullReference.
class GameAccess {
public:
    static Ref<AnalyticsManager> analyticsManager();
    static Ref<AssetManager> assetManager();
    static Ref<DooberController> dooberController();
    static Ref<EventManager> eventManager();
    static Ref<GameScene> gameScene();
    static Ref<GameSettingsManager> gameSettingsManager();
    static Ptr<GameState> gameState();
    static Ref<GameStateManager> gameStateManager();
    static Ptr<GameStateQuery> gameStateQuery();
    static Ref<InventoryManager> inventoryManager();
    static Ref<LocalizationManager> localizationManager();
    static Ref<LocationSkinManager> locationSkinManager();
    static Ref<OverlayMessageManager> overlayMessage();
    static Ref<PopupController> popupController();
    static Ref<SoundManager> soundManager();
    static Ref<TimerManager> timerManager();
};
