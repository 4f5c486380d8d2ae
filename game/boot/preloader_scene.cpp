/*
 * Runs the boot as a chain of loaders and shows how far it has come. Start subscribes to scene
 * loads and starts Boot, which adds the loaders and starts the first; each LoaderCompleted call
 * then starts the next. A loader that doesn't complete halts the chain. SceneWasLoaded ends the
 * boot from outside the chain, when the game scene arrives. Meanwhile Update refreshes the texts
 * and watches the time limit.
 */
#include "game/boot/preloader_scene.h"

#include "engine/draw/image.h"
#include "engine/text/text_renderer.h"
#include "game/app/analytics_manager.h"
#include "game/boot/game_config_preloader.h"
#include "game/boot/game_manager_controller.h"
#include "game/boot/game_scene_loader.h"
#include "game/boot/remote_asset_preloader.h"
#include "game/boot/remote_player_data_preloader.h"
#include "game/boot/server_time_sync_loader.h"
#include "game/core/build_info_manager.h"
#include "game/core/device_state_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/location/idle_income_manager.h"
#include "services/services.h"

namespace {

// The index that SceneLoaded reports for the game scene; the reboot loads index 0.
constexpr int gameScene = 1;

// Empty while there is no settings manager, as after an early failure; ShowError then hides the
// update button.
std::string UpdateUrl() {
    auto settings = GameSettingsManager::Instance();
    return settings ? settings->Defaults().RateGameAndroidUrl : "";
}

}  // namespace

void PreloaderScene::Layout(Describe<PreloaderScene> d) {
    d.Field("PlayerIDText", &PreloaderScene::PlayerIDText)
        .Field("VersionText", &PreloaderScene::VersionText)
        .Field("ProgressText", &PreloaderScene::ProgressText)
        .Field("ProgressBar", &PreloaderScene::ProgressBar)
        .Field("ProgressBarMinFill", &PreloaderScene::ProgressBarMinFill)
        .Field("ErrorRoot", &PreloaderScene::ErrorRoot)
        .Field("UpdateButton", &PreloaderScene::UpdateButton)
        .Action("RetryPressed", &PreloaderScene::RetryPressed)
        .Action("GotoUpdateURL", &PreloaderScene::GotoUpdateURL);
}

// A subscription ends with its owner, so a boot that was given up hears of no scene any more.
void PreloaderScene::Start() {
    if (ErrorRoot) ErrorRoot->SetActive(false);
    world().SceneLoaded.Add(this, &PreloaderScene::SceneWasLoaded);
    StartRoutine(Boot());
}

// Every manager has started by the end of the first frame, and the saved game is there.
Routine PreloaderScene::Boot() {
    co_await EndOfFrame();
    SetProgressBar(0);
    world().SetTargetRate(60);
    AddLoader<ServerTimeSyncLoader>();
    AddLoader<GameConfigPreloader>();
    AddLoader<RemotePlayerDataPreloader>();
    AddLoader<RemoteAssetPreloader>();
    AddLoader<GameSceneLoader>();
    StartLoader();
}

template <class Loader>
void PreloaderScene::AddLoader() {
    // Weights are summed while the loaders are added, so all of them must be added before the
    // first one starts, or the bar would be measured against too small a total.
    loaders.push_back(&object().Add<Loader>());
    maxWeight += loaders.back()->Weight();
}

void PreloaderScene::StartLoader() {
    // After the last loader there is no next one to start.
    if (completedLoaders >= loaders.size()) return;
    loaders[completedLoaders]->StartLoader(
        [this](BaseLoader& loader, float progress) { LoaderProgressed(loader, progress); },
        [this](BaseLoader& loader) { LoaderCompleted(loader); });
}

// The bar never goes back.
void PreloaderScene::LoaderProgressed(BaseLoader& loader, float progress) {
    // With a total of 1, 0.25 completed and a loader of weight 0.125 that is half done, the bar
    // reaches 0.25 + 0.0625 = 0.3125.
    float reached = (completedWeight + loader.Weight() * progress) / maxWeight;
    if (reached <= previousProgress) return;
    previousProgress = reached;
    SetProgressBar(reached);
}

void PreloaderScene::LoaderCompleted(BaseLoader& loader) {
    // Weight and index move on before StartLoader, which picks the next loader by
    // completedLoaders.
    completedWeight += loader.Weight();
    ++completedLoaders;
    StartLoader();
}

void PreloaderScene::SetProgressBar(float fill) {
    // An empty bar still shows ProgressBarMinFill, so a fill of 0 is drawn as 0.05 by default.
    if (ProgressBar) ProgressBar->SetFill(std::max(fill, ProgressBarMinFill));
}

void PreloaderScene::Update() {
    // Looked up each frame until an id has been stored, then left alone.
    if (PlayerIDText && PlayerIDText->text().empty())
        PlayerIDText->SetText(services().preferences.GetText("PlayerId"));
    if (VersionText) VersionText->SetText("v " + BuildInfoManager::VersionString());
    if (ProgressText && !loaders.empty()) ProgressText->SetText(CurrentMessage());
    WatchTimeout();
}

std::string PreloaderScene::CurrentMessage() const {
    for (auto& loader : loaders) {
        // A loader that still waits for its managers hasn't started, so the text is blank until
        // its Load begins.
        if (!loader->HasStarted() || loader->IsCompleted()) continue;
        if (std::string message = loader->Message(); !message.empty()) return message;
    }
    return "";
}

void PreloaderScene::StartTrackingForTimeout() {
    timeWhenBootStarted = TimeManager::Time();
    watchingForTimeout = true;
}

void PreloaderScene::WatchTimeout() {
    if (!watchingForTimeout || !GameSettingsManager::Instance()) return;
    int longest = GameSettingsManager::Instance()->Defaults().MaxWaitPreloaderSecs;
    // A limit of zero or less turns the watch off. A boot that has taken exactly the limit may
    // still go on.
    if (longest <= 0 || TimeManager::TimeSince(timeWhenBootStarted) <= longest) return;
    // Cleared first, so that the panel and its event come once and not again with each frame.
    watchingForTimeout = false;
    ShowTimeout(longest);
}

void PreloaderScene::ShowNoInternet(const std::string& error) {
    DynamicValue::Object state;
    DeviceStateManager::AddNetworkState(state);
    ShowError(error, std::move(state));
}

void PreloaderScene::ShowTimeout(int seconds) {
    ShowError("error, preloader timeout", {{"preloader_timeout_secs", seconds}});
}

void PreloaderScene::ShowError(const std::string& error, DynamicValue::Object statParams) {
    // An "error" that the caller has put into the parameters is kept.
    if (!statParams.contains("error")) statParams["error"] = error;
    // Whole seconds are sent as text with a decimal part, so 12 becomes "12.0".
    statParams["load_time_secs"] = std::to_string(TimeManager::TimeSince(timeWhenBootStarted)) + ".0";
    if (ErrorRoot) ErrorRoot->SetActive(true);
    if (UpdateButton) UpdateButton->SetActive(!UpdateUrl().empty());
    // The boot can fail before analytics exists; the panel opens all the same.
    if (auto analytics = AnalyticsManager::Instance())
        analytics->Send("preloader_error", std::move(statParams));
}

// Everything goes and is made anew, so that nothing of the boot that failed lives on. Whatever scene is
// still loading is given up.
void PreloaderScene::RetryPressed() {
    // Must come before Reboot, which destroys the manager controller and what stands below it.
    IdleIncomeManager::KeepForNextBoot();
    GameManagerController::Reboot();
}

void PreloaderScene::GotoUpdateURL() { services().device.OpenUrl(UpdateUrl()); }

void PreloaderScene::SceneWasLoaded(int index) {
    if (index != ::gameScene) return;
    // The time limit covers the boot alone and must not open the error panel once the game is
    // there.
    watchingForTimeout = false;
    if (auto managers = GameManagerController::InstanceTryFind()) managers->Trigger_BootupCompleted();
    world().SceneLoaded.RemoveAll(this);
}
