#pragma once

#include <functional>

#include "engine/object/object.h"
#include "tests/services/test_services.h"

// The game for tests, measures and pictures: a data folder and a backend of its own, the same luck every
// time, and time that passes only while it is played. Here stands what a player does with the app as a whole.
// Popups that open by themselves stay away, unless a test sets Announcements::AreWanted. What can't be done
// throws, with the reason, and so ends a test at once.
class FastGame {
public:
    // Its first moment: 1 January 2030, 12:00 UTC.
    static constexpr int64_t StartTime = 1893499200;

    FastGame();
    ~FastGame();

    // Starts the app and plays until the shop stands. The player knows the game: no tutorial shows.
    static void Boot();
    // The same for somebody who doesn't, also at all later starts.
    static void BootAsNewPlayer();
    // Starts with this saved game, at the time at which it was saved.
    static void BootWith(const std::string& savedGame, bool asNewPlayer = false);
    // With that of a real player who has just arrived in "1" and opened his crate. The test of a new game
    // writes it anew while PLANTARO_NEW_ARRIVAL is set.
    static void BootInSecondShop(bool asNewPlayer = false);
    static std::string ArrivalFile();
    // As if the app had been killed: what it has saved by now stays for the next start.
    static void EndGame();
    // Quits, and boots again so much later.
    static void Restart(double secondsAway = 0);
    // Leaves the app in the background for so long.
    static void BeAway(double seconds);

    // Lets the game run, 50 frames a second.
    static void Play(double seconds);
    // Plays until it holds, at most for so many seconds.
    static void WaitUntil(const std::function<bool()>& holds, double longest = 30,
                          const char* file = __builtin_FILE(), int line = __builtin_LINE());

    // By its path from the top: "HUD/Bottom Bar/Upgrades".
    static Object& At(std::string_view path);
    static bool IsActive(std::string_view path);
    // Of the element, or of the first text that shows below it.
    static std::string TextAt(std::string_view path);

    // Taps an element as a player does: he scrolls its list to it, and gives it a moment to come in. He can't
    // tap what is hidden, covered or off the screen.
    static void Tap(Object& element);
    static void Tap(std::string_view path) { Tap(At(path)); }
    // Taps where it is now, whatever takes the touch there.
    static void TapOver(const Object& element);
    static void TapOver(std::string_view path) { TapOver(At(path)); }

    // Draws what the player sees into a PNG file.
    static void DrawTo(const std::string& file);
    // The same, to NAME.png in the folder that PLANTARO_PICTURES names; nothing while it names none.
    static void SavePicture(const std::string& name);

    TestServices outside;
};
