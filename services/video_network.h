#pragma once

#include <deque>
#include <functional>
#include <optional>
#include <string>

// What a network says that one showing of a video has earned.
struct VideoImpression {
    std::string Network, AdUnit, Placement, Creative, CustomData;
    double Revenue = 0;
};

// Something that has happened to a video. Whatever follows `Show` names the view that it belongs to.
struct VideoReport {
    enum Kind { Loaded, LoadFailed, DisplayFailed, Rewarded, RevenuePaid, Hidden };
    Kind What;
    int View = 0;
    VideoImpression Impression;  // of RevenuePaid, and of Rewarded where the network tells
};

// Where the videos come from that pay the player for watching. It holds one video at a time, and calls nobody
// back: its reports wait until they are fetched.
class VideoNetwork {
public:
    struct Setup {
        std::string Key, AdUnit, UserId;
        // For a network without a screen of its own: plays a video in the game's window and says when that is
        // closed. False when it can't.
        std::function<bool(std::function<void()> closed)> PlayInGame;
    };
    struct Request {
        int View;
        std::string Placement, CustomData;
    };

    virtual ~VideoNetwork() = default;

    virtual std::string Name() const = 0;
    // Whether the app goes to the background while a video plays.
    virtual bool PausesApp() const = 0;

    virtual void Start(Setup setup) = 0;
    virtual void Load() = 0;
    // A video is loaded; showing uses it up.
    virtual bool IsReady() const = 0;
    virtual void Show(const Request& request) = 0;

    // The oldest that hasn't been fetched.
    std::optional<VideoReport> NextReport() {
        if (reports.empty()) return {};
        VideoReport report = std::move(reports.front());
        reports.pop_front();
        return report;
    }

protected:
    std::deque<VideoReport> reports;
};
