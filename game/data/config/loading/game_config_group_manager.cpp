/*
 * Keeps the player's configuration group in the game state and has the configuration fetched again
 * when it changes. AssignConfigGroup stores the group and raises OnConfigGroupChanged; the handler
 * reports it to analytics and, if a group is set, asks the store for its file before anything is
 * reloaded. Listening starts once there is a game state, and a group found then is checked as
 * well.
 */
#include "game/data/config/loading/game_config_group_manager.h"

#include "game/app/analytics_manager.h"
#include "game/data/config/loading/document_download.h"
#include "game/data/config/loading/game_config_load_manager.h"
#include "game/data/config/loading/level_balance_manager.h"
#include "game/data/state/game_state.h"
#include "services/services.h"

namespace {

// Both addresses end in FileSuffix(), so a change of group changes both files.
void Reload() {
    if (auto manager = GameConfigLoadManager::Instance()) manager->DownloadConfig();
    if (auto manager = LevelBalanceManager::Instance()) manager->CheckForNewConfig();
}

}  // namespace

std::string GameConfigGroupManager::AssignedConfigGroup() {
    auto game = gameState();
    return game ? game->AssignedGameConfigGroup : "";
}

void GameConfigGroupManager::AssignConfigGroup(const std::string& newGroup, const std::string& reason) {
    if (auto game = gameState()) {
        // The same group again raises no signal, so it causes neither a report nor a fetch.
        if (game->AssignedGameConfigGroup == newGroup) return;
        game->AssignedGameConfigGroup = newGroup;
    }
    OnConfigGroupChanged(newGroup, reason);
}

std::string GameConfigGroupManager::FileSuffix() {
    std::string group = AssignedConfigGroup();
    return (group.empty() ? "" : "." + group) + ".json" + Salt();
}

void GameConfigGroupManager::Start() { StartRoutine(AwaitGame()); }

// The signal is static and outlives this manager: a handler left in it would be called on a
// destroyed object.
void GameConfigGroupManager::OnDestroy() {
    OnConfigGroupChanged.Remove(this, &GameConfigGroupManager::ReloadConfigOnGroupAssigned);
}

Routine GameConfigGroupManager::AwaitGame() {
    co_await Until([] { return gameState() != nullptr; });
    OnConfigGroupChanged.Add(this, &GameConfigGroupManager::ReloadConfigOnGroupAssigned);
    if (HasAssignedConfigGroup()) co_await CheckForValidConfigGroupUrl(false);
}

void GameConfigGroupManager::ReloadConfigOnGroupAssigned(const std::string& newGroup,
                                                         const std::string& reason) {
    analyticsManager()->Send("game_config_group_assigned",
                             {{"assigned_group", newGroup}, {"reason", reason}});
    analyticsManager()->SetUserProperty("game_config_group", newGroup);
    if (HasAssignedConfigGroup()) {
        StartRoutine(CheckForValidConfigGroupUrl(true));
    } else {
        Reload();
    }
}

// A group whose documents the store no longer has is given up. A store that doesn't answer proves nothing.
Routine GameConfigGroupManager::CheckForValidConfigGroupUrl(bool reloadConfigIfValid) {
    co_await NextFrame();
    // Asked anew, because the group may have been taken away during the frame that was waited.
    if (!HasAssignedConfigGroup()) co_return;
    HttpRequest request;
    request.method = HttpRequest::Method::Head;
    request.url = GameConfigLoadManager::RemoteConfigUrl();
    if (request.url.empty()) co_return;
    HttpCall check = services().http.Send(request);
    co_await Until([&check] { return check.Done(); });
    int status = check.Result().status;
    if (status == 403 || status == 404) {
        AssignConfigGroup("", "VersionNotFound");
        Reload();
    } else if (reloadConfigIfValid) {
        // A status of 500 gets here as well as one of 200, and the group stays. The flag is true
        // after a change of group and false at the start, when the configuration is fetched anyway
        // only by others.
        Reload();
    }
}
