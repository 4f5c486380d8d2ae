#pragma once

#include "engine/signal.h"

#include <filesystem>

// The links with which the app is opened from outside. They wait until somebody listens. A program that is
// started while the game runs hands its link over, through a pipe in the data folder that only the same user
// can write to, and stays until the game has taken it.
class DeepLinks {
public:
    explicit DeepLinks(const std::filesystem::path& folder);
    ~DeepLinks();
    DeepLinks(const DeepLinks&) = delete;

    Signal<const std::string&> OnLink;

    void Receive(std::string url) { waiting.push_back(std::move(url)); }

    void Pump();
    // The game is about to end: whoever calls from now on waits for that, and then plays himself.
    void Close() { isClosed = true; }

    // Gives a link to the game that plays on this folder; an empty one only calls it. False when none plays,
    // or it ends without having heard.
    static bool HandOver(const std::filesystem::path& folder, const std::string& url);
    // Whether another program has called since the last question.
    bool TakeCall() { return std::exchange(wasCalled, false); }

private:
    void HearOthers();

    std::filesystem::path path;
    int pipe = -1;
    double lastHeard = -1;  // in real seconds
    bool wasCalled = false, isClosed = false;
    std::vector<std::string> waiting;
};
