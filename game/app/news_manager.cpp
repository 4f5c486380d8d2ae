/*
 * Asks the server when the news page last changed, and opens that page or the store on request.
 * CheckNewsInterval looks at a timer and calls CheckForNews, which runs Probe as a routine unless
 * one is still running. Probe leaves its result in LatestNewsVersion.
 */
#include "game/app/news_manager.h"

#include "game/core/device_state_manager.h"
#include "game/core/timer_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/state/game_state.h"
#include "game/store/popup_store.h"
#include "services/services.h"

namespace {

constexpr const char* CheckTimer = "news_check";

}  // namespace

void NewsManager::Start() {
    NewsCheckInterval = float(defaultSettings()->NewsCheckInterval);
    TimerManager::RemoveTimer(CheckTimer);
}

std::string NewsManager::LastNewsVersionSeen() { return gameState()->LastNewsVersionSeen; }
void NewsManager::SetLastNewsVersionSeen(const std::string& version) {
    gameState()->LastNewsVersionSeen = version;
}
std::string NewsManager::NewsUrl() { return defaultSettings()->NewsUrl; }

Routine NewsManager::CheckNewsInterval() {
    // The wait stands in the loop's step, so continue passes through it as well; without it an
    // unfinished timer would spin without end. A timer that runs out between two looks is noticed
    // up to 30 seconds late.
    for (;; co_await Seconds(30)) {
        if (!TimerManager::HasFinished(CheckTimer, true)) continue;
        CheckForNews();
        TimerManager::SetTimeLeft(CheckTimer, NewsCheckInterval);
    }
}

void NewsManager::CheckForNews() {
    if (!check.Running()) check = StartRoutine(Probe());
}

Routine NewsManager::Probe() {
    // Emptied before anything can fail, so a check that ends early, offline or on an error, leaves
    // no older date behind.
    LatestNewsVersion.clear();
    co_await NextFrame();
    if (!DeviceStateManager::IsConnectedToInternet()) co_return;
    // HEAD brings the headers without the page, and the date is in a header.
    HttpCall call = services().http.Send({HttpRequest::Method::Head, NewsUpdatedUrl()});
    co_await Until([&] { return call.Done(); });
    if (call.Result().Failed()) co_return;
    LatestNewsVersion = call.Result().Header("Last-Modified");
    Log("Checking Latest news version: " + LatestNewsVersion + ", last seen: " + LastNewsVersionSeen() +
        ", isNew? False");
}

void NewsManager::ShowNews() { services().device.OpenUrl(NewsUrl()); }

void NewsManager::Browser_JsMessage(const std::string& message) {
    Log("Message from browser: " + message);
    // Only these two words, spelled exactly so, have an effect; other messages are just logged.
    if (message == "shop") PopupStore::Instance()->Show();
    if (message == "appstore") services().device.OpenUrl(defaultSettings()->AppStoreUrl());
}
