#pragma once

#include "engine/routine/routine.h"
#include "game/core/base_game_manager.h"

// The game's news page, and the date of its last change. Nothing leads the player there so far, and nothing
// counts as unseen.
class NewsManager : public BaseGameManager<NewsManager> {
public:
    std::string LatestNewsVersion;  // empty until a check has succeeded
    float NewsCheckInterval = 300;

    static bool HasUnseenNews() { return false; }
    static std::string LastNewsVersionSeen();
    static void SetLastNewsVersionSeen(const std::string& version);
    static std::string NewsUrl();
    static std::string NewsUpdatedUrl() { return NewsUrl() + ".updated"; }

    // Checks again and again, for good.
    Routine CheckNewsInterval();
    // One check at a time.
    void CheckForNews();

    static void ShowNews();
    // What the page may ask of the game, where it is shown inside it.
    static void Browser_JsMessage(const std::string& message);
    static void HideBrowser() {}

    void Start();

private:
    Routine Probe();

    RoutineHandle check;
};
