#include "game/account/realtime_database_manager.h"

#include "game/account/firebase_manager.h"
#include "game/account/link_action_manager.h"
#include "services/services.h"

std::string RealtimeDatabaseManager::PlayerNotifsDataPath() {
    return "/Players/" + FirebaseManager::UserId() + "/Notifs";
}

void RealtimeDatabaseManager::Start() {
    FirebaseManager::OnFirebaseAuthenticated.Add(this, &RealtimeDatabaseManager::Listen);
}

void RealtimeDatabaseManager::OnDestroy() {
    listener = nullptr;
    removal.Cancel();
}

void RealtimeDatabaseManager::Listen(const std::string& userId) {
    if (userId.empty()) return;
    listener = services().database.Listen(PlayerNotifsDataPath(), [this](auto& report) { OnReport(report); });
}

// A link that couldn't be taken out would come again: so it is passed on only once it is out.
void RealtimeDatabaseManager::OnReport(const RealtimeDatabase::Report& report) {
    if (report.failed) return FirebaseManager::Instance()->Authenticate();
    RealtimeDatabase::Members links;
    if (report.json.empty() || !FromJson(report.json, links) || links.empty()) return;
    removal = services().database.Remove(listener->path, links, [links](bool isRemoved) {
        if (!isRemoved) return;
        for (auto& [key, url] : links)
            LinkActionManager::Instance()->ProcessUrl(url, LinkSource::Notification);
    });
}
