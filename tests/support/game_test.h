#pragma once

#include "engine/data/random.h"
#include "game/components.h"
#include "game/core/game_events.h"
#include "game/game.h"
#include "tests/engine/world_test.h"
#include "tests/services/test_services.h"

// A test of game code: a world and a data folder of its own, a local backend, and time that passes only when
// the test plays. Tests that need a few managers add them; `StartGame` boots the whole game.
class GameTest : public WorldTest {
protected:
    // The test's first moment: 1 January 2030, 12:00 UTC.
    static constexpr int64_t StartTime = 1893499200;

    GameTest();
    ~GameTest() override;

    // Lets the game run, 50 frames a second.
    void Play(double seconds);

    // Touches the middle of an element, by its path from the top: "Loading Screen/Error/Retry".
    void Tap(std::string_view path);

    // As if the app had been closed; its data stays for the next start.
    void EndGame();

    TestServices outside;
};
