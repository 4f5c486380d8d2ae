#pragma once

#include "engine/signal.h"

// The links with which the app is opened from outside. They wait until somebody listens.
class DeepLinks {
public:
    Signal<const std::string&> OnLink;

    void Receive(std::string url) { waiting.push_back(std::move(url)); }

    void Pump() {
        if (waiting.empty() || OnLink.Count() == 0) return;
        for (const std::string& url : std::exchange(waiting, {})) OnLink(url);
    }

private:
    std::vector<std::string> waiting;
};
