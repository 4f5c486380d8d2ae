#include "game/boot/game_config_preloader.h"

#include "game/boot/preloader_scene.h"
#include "game/core/device_state_manager.h"
#include "game/data/config/event_balance_manager.h"
#include "game/data/config/event_setting.h"
#include "game/data/config/game_config_load_manager.h"
#include "game/data/config/language.h"
#include "game/events/event_manager.h"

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
    auto event = EventManager::CurrentLocationEventSetting();
    if (event && !event->BalanceSettings()) {
        Routine download = EventBalanceManager::Instance()->GetEventBalanceAsync(event->BalanceKey());
        co_await std::move(download);
    }
    TriggerComplete();
    GameEvents::Trigger_PreloaderConfigComplete();
    TriggerProgress(1);
}
