#pragma once

#include "game/core/base_game_manager.h"
#include "game/data/config/loading/document_download.h"
#include "game/data/config/loading/stored_documents.h"

// The base of the managers that bring one kind of document onto the device. Each document is fetched once at
// a time; who needs it meanwhile waits for that fetch.
template <class T, class Document>
class DocumentLoader : public BaseGameManager<T> {
public:
    // Null while the document isn't on the device.
    static Ptr<const Document> Get(std::string_view id) {
        auto loader = T::Instance();
        return loader ? loader->documents.Get(id) : nullptr;
    }
    static bool HasBalanceLocally(std::string_view id) { return T::Instance()->documents.Has(id); }
    static bool IsDownloadingConfig(std::string_view id) {
        auto* fetch = T::Instance()->fetches.Find(id);
        return fetch && fetch->Running();
    }

    // What arrives replaces the document, and everyone is told.
    void SaveBalance(const std::string& id, const std::string& text, const std::string& lastModified) {
        documents.Save(id, text, lastModified);
        OnSaved();
        GameEvents::Trigger_GameConfigReloaded();
    }
    // The next question reads it anew.
    void ClearBalanceCache(const std::string& id) { documents.Forget(id); }

    // Fetch a document that isn't there yet, or any, and wait until it has come or failed to.
    Routine GetAsync(std::string id) {
        co_await NextFrame();
        if (!documents.Has(id)) co_await Fetch(id);
    }
    Routine DownloadConfig(std::string id) {
        co_await NextFrame();
        co_await Fetch(id);
    }

protected:
    DocumentLoader(std::string preferencePrefix, std::string builtInFolder)
        : documents(std::move(preferencePrefix), std::move(builtInFolder)) {}

    virtual std::string Url(const std::string& id) const = 0;
    virtual void OnSaved() {}

    // Unless forced, only a newer document than the one on the device is fetched.
    void StartFetch(const std::string& id, bool force) {
        if (!IsDownloadingConfig(id))
            fetches[id] = this->StartRoutine(Steps(id, force || !documents.Has(id)));
    }

private:
    Routine Fetch(std::string id) {
        StartFetch(id, true);
        co_await Until([&id] { return !IsDownloadingConfig(id); });
    }

    Routine Steps(std::string id, bool force) {
        auto download = std::make_shared<DocumentDownload<Document>>();
        download->Id = id;
        download->Url = Url(id);
        download->Force = force;
        download->LastModified = documents.LastModified(id);
        co_await FetchDocument(download);
        if (download->Parsed) SaveBalance(id, download->Text, download->LastModified);
    }

    StoredDocuments<Document> documents;
    OrderedMap<std::string, RoutineHandle> fetches;
};
