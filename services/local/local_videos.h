#pragma once

#include "services/video_network.h"

// Stands in for a video network. It always has another video, which plays in the game's own window; whoever
// closes it has watched it.
class LocalVideos : public VideoNetwork {
public:
    std::string Name() const override { return "local"; }
    bool PausesApp() const override { return false; }

    void Start(Setup setup) override;
    void Load() override;
    bool IsReady() const override { return isReady; }
    void Show(const Request& request) override;

private:
    void Close(const Request& request);

    Setup setup;
    bool isReady = false;
};
