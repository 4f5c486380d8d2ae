/*
 * Load makes one video ready, Show uses it up and hands the game a callback, and that callback
 * queues the reports of a watched video.
 */
#include "services/local/local_videos.h"

#include <utility>

void LocalVideos::Start(Setup given) {
    setup = std::move(given);
    isReady = false;
    reports.clear();
}

void LocalVideos::Load() {
    isReady = true;
    reports.push_back({VideoReport::Loaded});
}

void LocalVideos::Show(const Request& request) {
    // Readiness is spent even if the game can't play, so another Show needs another Load.
    bool plays = std::exchange(isReady, false) && setup.PlayInGame([this, request] { Close(request); });
    if (!plays) reports.push_back({VideoReport::DisplayFailed, request.View});
}

void LocalVideos::Close(const Request& request) {
    VideoImpression impression{Name(), setup.AdUnit, request.Placement, "stand-in", request.CustomData};
    reports.push_back({VideoReport::Rewarded, request.View, impression});
    reports.push_back({VideoReport::RevenuePaid, request.View, impression});
    reports.push_back({VideoReport::Hidden, request.View});
}
