/*
 * Takes links out of the player's node and hands them to the LinkActionManager without losing any
 * if the app ends midway. Signing in starts the listener, and each report runs through OnReport:
 * links are first saved with the game, then removed from the node, and only then passed on.
 */
#include "game/account/realtime_database_manager.h"

#include "engine/data/record.h"
#include "game/account/firebase_manager.h"
#include "game/account/link_action_manager.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_save_manager.h"
#include "services/services.h"

std::string RealtimeDatabaseManager::PlayerNotifsDataPath() {
    return "/Players/" + FirebaseManager::UserId() + "/Notifs";
}

void RealtimeDatabaseManager::Start() {
    FirebaseManager::OnFirebaseAuthenticated.Add(this, &RealtimeDatabaseManager::Listen);
}

void RealtimeDatabaseManager::OnDestroy() {
    // The listener's callback holds a bare this, so it is let go before the manager disappears.
    // Links of a cancelled removal are still in the saved game.
    listener = nullptr;
    removal.Cancel();
}

void RealtimeDatabaseManager::Listen(const std::string& userId) {
    if (userId.empty()) return;
    // A further sign-in replaces the listener held here, and the path is built anew for the
    // current user.
    listener = services().database.Listen(PlayerNotifsDataPath(), [this](auto& report) { OnReport(report); });
}

// A link that couldn't be taken out would come again: so it is passed on only once it is out.
void RealtimeDatabaseManager::OnReport(const RealtimeDatabase::Report& report) {
    if (report.failed) return FirebaseManager::Instance()->Authenticate();
    Links links;
    // An empty text means an empty node and goes on, so that held links still get their turn.
    // Unreadable JSON ends the report before anything is changed.
    if (!report.json.empty() && !FromJson(report.json, links)) return;
    PassOnWhatWasHeldUp(links);
    if (links.empty()) return;
    // The copy must be on disk before the removal starts, because after it the node no longer has
    // the links.
    gameState()->AddPlayerMetaData(LinkActionManager::ArrivingLinksMetaKey, ToJson(links));
    GameStateSaveManager::Instance()->SaveToDisk();
    removal = services().database.Remove(listener->path, links, PassOn);
}

// The app may end when a link is out of the letter box and not yet passed on.
void RealtimeDatabaseManager::PassOnWhatWasHeldUp(const Links& stillThere) {
    Links held;
    if (!FromJson(gameState()->GetPlayerMetaData(LinkActionManager::ArrivingLinksMetaKey), held)) return;
    // Links still in the node come with the current report and would otherwise be processed twice.
    // If a and b are held and b is still there, only a is passed on now.
    for (auto& [key, url] : stillThere) held.erase(key);
    PassOn(held);
}

void RealtimeDatabaseManager::PassOn(const Links& links) {
    services().preferences.Together([&] {
        gameState()->RemovePlayerMetaData(LinkActionManager::ArrivingLinksMetaKey);
        for (auto& [key, url] : links)
            LinkActionManager::Instance()->ProcessUrl(url, LinkSource::Notification, key);
    });
}
