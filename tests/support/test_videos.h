#pragma once

#include "services/services.h"

// A video network that does what a test tells it. Its reports reach the game in the next frame.
class TestVideos : public VideoNetwork {
public:
    // Takes the stand-in's place, before the game starts or after.
    static TestVideos& Install() {
        services().videos = std::make_unique<TestVideos>();
        return static_cast<TestVideos&>(*services().videos);
    }

    bool HasVideos = true;  // else loading fails
    bool IsLoaded = true;
    int Loads = 0;
    std::vector<Request> Shown;

    // Of the video shown last, unless another view is named.
    void Report(VideoReport::Kind what) { Report(what, Shown.at(Shown.size() - 1).View); }
    void Report(VideoReport::Kind what, int view) { reports.push_back({what, view}); }
    void Watch() {
        for (auto what : {VideoReport::Rewarded, VideoReport::RevenuePaid, VideoReport::Hidden}) Report(what);
    }
    // The caller hears of it some seconds later, when no reward has followed.
    void BreakOff() { Report(VideoReport::Hidden); }

    std::string Name() const override { return "test"; }
    bool PausesApp() const override { return true; }
    void Start(Setup) override { reports.clear(); }
    void Load() override {
        Loads++;
        IsLoaded = HasVideos;
        reports.push_back({HasVideos ? VideoReport::Loaded : VideoReport::LoadFailed});
    }
    bool IsReady() const override { return IsLoaded; }
    void Show(const Request& request) override {
        IsLoaded = false;
        Shown.push_back(request);
    }
};
