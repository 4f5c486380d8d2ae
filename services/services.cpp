/*
 * Builds the services around one data folder, makes them the current ones, and once a frame
 * delivers what has arrived for them. While time is stepped, the delivery first waits for replies
 * from this machine.
 */
#include "services/services.h"

#include <chrono>
#include <stdexcept>
#include <thread>

#include "services/local/local_purchases.h"
#include "services/local/local_videos.h"

namespace {

Services* current = nullptr;

}  // namespace

Services& services() {
    if (!current) throw std::logic_error("services: none have been made yet");
    return *current;
}

// The members are built in the order of their declaration: the settings read the files, and the
// local backend needs the device's id and the preferences. The former instance is remembered and
// comes back in the destructor, so instances must end in the reverse order of their making.
Services::Services(const std::filesystem::path& folder)
    : files(folder),
      settings(files),
      preferences(folder / "preferences.db"),
      device(files, settings.BackendUrl().empty()),
      localBackend(settings.BackendUrl().empty()
                       ? std::make_unique<LocalBackend>(BackendFolder(), files, device.Id(),
                                                        settings.SigningText(), preferences)
                       : nullptr),
      recorder(settings.Path("RECORD_FILE")),
      videos(std::make_unique<LocalVideos>()),
      purchases(std::make_unique<LocalPurchases>(files, device)),
      former(std::exchange(current, this)) {}

Services::~Services() { current = former; }

std::string Services::BackendUrl() const {
    return localBackend ? localBackend->Url() : settings.BackendUrl();
}

std::filesystem::path Services::BackendFolder() const {
    auto shared = settings.Path("BACKEND_FOLDER");
    return shared.empty() ? files.Folder() / "backend" : shared;
}

void Services::Pump() {
    if (Clock::IsStepped()) AwaitLocalReplies();
    http.Pump();
    udp.Pump();
    signIn.Pump();
    database.Pump();
    deepLinks.Pump();
    gameAccount.Pump();
    attribution.Pump();
    support.Pump();
    reviews.Pump();
}

void Services::AwaitLocalReplies() {
    auto now = std::chrono::steady_clock::now;
    auto patience = now() + std::chrono::seconds(2);
    auto delayed = [this] { return localBackend ? localBackend->Delayed() : 0; };
    // Requests given up on may have ended since. The count falls with them, so that later ones are
    // waited for again.
    unanswered = std::min(unanswered, http.LocalUnderway());
    // With 3 underway, 1 given up and 2 delayed by the backend, the wait ends when 2 are left.
    while (http.LocalUnderway() > std::max(unanswered, delayed())) {
        if (now() > patience) unanswered = http.LocalUnderway();
        std::this_thread::sleep_for(std::chrono::microseconds(50));
    }
}
