#pragma once

#include <functional>
#include <string>
#include <vector>

class PopupBase;

// One way to open a popup, in a new game whose shop has just opened. Its name is that of the popup's class;
// further states of the same popup add a word: "PopupRateUs.review". It first gives the player whatever the
// screen tells of, and may play and tap.
struct PopupSample {
    std::string Name;
    std::function<void()> Open;
};

// How pictures and tests open the popups of the game scene. Each folder of the game lists its samples in a
// file of its own in popups/; a popup without one under its plain name is simply shown.
class PopupSamples {
public:
    PopupSamples(std::initializer_list<PopupSample> samples);

    // Of all popups and their further states, sorted. It boots a game of its own to find them.
    static std::vector<std::string> Names();
    // In the running game. It lies alone over the shop, and has come to rest.
    static PopupBase& Open(const std::string& name);
};
