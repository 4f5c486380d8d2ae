/*
 * Fetches the main configuration, one routine at a time, and makes it current if the game can be
 * played with it. Parsed is null after a failure of any kind, and the configuration in use then
 * stays.
 */
#include "game/data/config/loading/game_config_load_manager.h"

#include "game/data/config/loading/document_download.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/loading/game_config_group_manager.h"

std::string GameConfigLoadManager::RemoteConfigUrl() {
    return LoggedUrl("Config/" + VersionFolder() + "/Config", GameConfigGroupManager::FileSuffix());
}

void GameConfigLoadManager::DownloadConfig() {
    // A call during a running fetch is dropped, not queued.
    if (!download.Running()) download = StartRoutine(Download());
}

bool GameConfigLoadManager::IsDownloadingConfig() { return Instance() && Instance()->download.Running(); }
bool GameConfigLoadManager::HasDownloadedConfig() { return Instance() && Instance()->hasDownloaded; }

Routine GameConfigLoadManager::Download() {
    auto document = std::make_shared<DocumentDownload<GameConfigData>>();
    document->Url = RemoteConfigUrl();
    co_await FetchDocument(document);
    hasDownloaded = true;
    if (!document->Parsed) co_return;
    // Saved before the event is raised, so that listeners who ask for CurrentData() get the new
    // document.
    GameConfigData::SaveToCache(document->Parsed, document->Text);
    GameConfigData::SetModifiedTimeLastParsedConfig(document->LastModified);
    GameEvents::Trigger_GameConfigReloaded();
}
