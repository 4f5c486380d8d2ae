#pragma once

#include <chrono>
#include <future>

#include "engine/clock.h"
#include "engine/log.h"
#include "engine/routine/routine.h"
#include "game/data/config/loading/can_play_with.h"
#include "game/data/config/loading/read_document.h"

// A trip to the remote file store.
struct TextDownload {
    std::string Url;
    bool Force = true;         // otherwise only a newer one than that on the device is fetched
    std::string LastModified;  // of the copy on the device, then of the one that arrived
    std::string Text;          // empty when none did
};

template <class Document>
struct DocumentDownload : TextDownload {
    std::string Id;                    // where there are several of its kind
    std::shared_ptr<Document> Parsed;  // null unless one arrived that the game can be played with
};

Routine FetchText(std::shared_ptr<TextDownload> download);

// The address of a file below a folder of the store, such as "Labels"; empty while no store is set.
std::string RemoteUrl(std::string_view path);
// The same for a file whose ending is nobody's business; the rest is logged.
std::string LoggedUrl(std::string_view path, std::string_view ending);
// What keeps an old copy from being served: a query that is new each time.
std::string Salt();
// The folder of this version of the app: "307.android" for version 3.7.
std::string VersionFolder();

// Fetches the document and reads it on a thread of its own, so that no frame waits for either.
template <class Document>
Routine FetchDocument(std::shared_ptr<DocumentDownload<Document>> download) {
    co_await FetchText(download);
    if (download->Text.empty()) co_return;
    auto reading = std::async(std::launch::async,
                              [download] { return ReadDocument<Document>(download->Text, download->Url); });
    co_await Until([&reading] {
        return Clock::IsStepped() || reading.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    });
    auto document = reading.get();
    if (!document) co_return;
    if (CanPlayWith(*document, download->Id))
        download->Parsed = document;
    else
        LogWarning("FetchDocument: the game can't be played with the document from " + download->Url);
}
