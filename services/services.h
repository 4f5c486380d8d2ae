#pragma once

#include "services/built_in_texts.h"
#include "services/credentials.h"
#include "services/data_files.h"
#include "services/deep_links.h"
#include "services/device.h"
#include "services/http.h"
#include "services/local/attribution.h"
#include "services/local/game_account.h"
#include "services/local/local_backend.h"
#include "services/local/local_notices.h"
#include "services/local/realtime_database.h"
#include "services/local/recorder.h"
#include "services/local/review_prompt.h"
#include "services/local/sign_in.h"
#include "services/local/support_desk.h"
#include "services/preferences.h"
#include "services/purchase_service.h"
#include "services/settings.h"
#include "services/udp.h"
#include "services/video_network.h"

// The world outside the app. There is one for the whole run, from before the first scene until after the
// last. Nothing here calls back before the next `Pump`, and never after the caller dropped its handle.
class Services {
public:
    // With a data folder of its own. The latest made is the one that `services()` gives; a test makes its
    // own.
    explicit Services(const std::filesystem::path& folder);
    ~Services();

    // Delivers what has arrived; called when a frame begins. While time is stepped, it waits for replies that
    // servers on this machine are working on, so that they take no game time.
    void Pump();

    // The address that endpoints follow, without a "/" at its end.
    std::string BackendUrl() const;
    // Where the local backend keeps what it knows. Games that name the same BACKEND_FOLDER share one.
    std::filesystem::path BackendFolder() const;
    // Other games may know the same backend.
    bool SharesBackend() const { return !localBackend || !settings.Get("BACKEND_FOLDER").empty(); }

    DataFiles files;
    Settings settings;
    Preferences preferences;
    Device device;
    std::unique_ptr<LocalBackend> localBackend;  // null when the settings name another
    BuiltInTexts texts;
    Recorder recorder;
    Http http;
    Udp udp;
    Credentials credentials{files};
    SignIn signIn{localBackend != nullptr};
    RealtimeDatabase database{BackendFolder()};
    DeepLinks deepLinks{files.Folder()};
    GameAccount gameAccount{settings.Get("GAME_ACCOUNT"), device};
    Attribution attribution{recorder};
    LocalNotices notices;
    SupportDesk support;
    ReviewPrompt reviews;
    std::unique_ptr<VideoNetwork> videos;
    std::unique_ptr<PurchaseService> purchases;

private:
    void AwaitLocalReplies();

    int unanswered = 0;  // requests that were waited for in vain
    Services* former;
};

Services& services();
