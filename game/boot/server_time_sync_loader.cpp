/*
 * Asks the TimeManager for the server's time and finishes the boot step from the answer. Load
 * returns as soon as the request is made; Synced later sets the stamps, reports to analytics and
 * either completes the step or shows the error. The order inside Synced matters, because the
 * stamps read the clock that the sync or the device has just set.
 */
#include "game/boot/server_time_sync_loader.h"

#include "game/app/analytics_manager.h"
#include "game/boot/preloader_scene.h"
#include "game/core/date_time_extensions.h"
#include "game/core/device_state_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"

namespace {

// What is known of a request that brought no time.
DynamicValue::Object Report(const TimeSyncResult& result) {
    DynamicValue::Object report;
    auto& response = result.ApiResponse;
    // Without a response the report reads "none", "none" and 0; an empty body reads "none" as
    // well.
    report["www_body"] = response && !response->Body().empty() ? response->Body() : "none";
    report["www_error"] = response ? EnumName(response->Error()) : "none";
    report["time_since_send"] = response ? response->RequestTime() : 0;
    DeviceStateManager::AddNetworkState(report);
    return report;
}

}  // namespace

std::string ServerTimeSyncLoader::Message() const {
    return Language::Lookup("preloader-time-sync", "Opening for business");
}

bool ServerTimeSyncLoader::IsReady() const {
    return gameState() && TimeManager::Instance() && GameSettingsManager::Instance();
}

Routine ServerTimeSyncLoader::Load() {
    TimeManager::Instance()->SyncServerTime(
        [self = Ref(this)](const TimeSyncResult& result) {
            // The loader may be gone when the answer comes; the reference is then empty and the
            // answer is dropped.
            if (self) self->Synced(result);
        },
        5);
    co_return;
}

void ServerTimeSyncLoader::Synced(const TimeSyncResult& result) {
    auto game = gameState();
    bool hasTime = result.Success || game->IsNewInstall;
    if (game->IsNewInstall) {
        // Has to come before StampNewInstall, which takes its stamps from this clock.
        if (!result.Success) TimeManager::Instance()->SetTimeFromDevice();
        StampNewInstall();
    }
    // A stamp above 0 is kept, so later starts don't move the install time.
    if (game->InstallTimestamp <= 0) game->InstallTimestamp = TimeManager::Time();

    // When NTP supplied the time, the backend request's own outcome is still reported, even though
    // the step may complete.
    if (result.FromNTP && result.ApiResponse) {
        auto report = Report(result);
        report["fallback"] = "ntp";
        analyticsManager()->Send("time_api_error", report);
    }
    if (hasTime)
        TriggerComplete();
    else
        PreloaderScene::Instance()->ShowError("time sync failed", Report(result));
    PreloaderScene::Instance()->StartTrackingForTimeout();
}

void ServerTimeSyncLoader::StampNewInstall() {
    gameState()->InstallTimestamp = gameState()->mLastFreeCrateCollectedStamp = TimeManager::Time();
    if (auto analytics = analyticsManager())
        analytics->SetUserProperty("install_date_iso", DateTimeExtensions::ToIsoDate(TimeManager::Time()));
}
