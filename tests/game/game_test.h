#pragma once

#include "engine/clock.h"
#include "engine/data/random.h"
#include "game/components.h"
#include "game/core/game_events.h"
#include "game/game.h"
#include "tests/engine/world_test.h"
#include "tests/services/test_services.h"

// A test of game code: a world and a data folder of its own, a local backend, and time that passes only when
// the test plays. Tests that need managers add them, or boot the whole game with `Boot`.
class GameTest : public WorldTest {
protected:
    // The test's first moment: 1 January 2030, 12:00 UTC.
    static constexpr int64_t StartTime = 1893499200;

    GameTest() {
        Clock::StartStepped(StartTime);
        GlobalRandom().Seed(1);
        GameEvents::Clear();
        RegisterGame();
    }
    ~GameTest() override {
        world().Clear();
        Clock::FollowDevice();
    }

    // Lets the game run, 50 frames a second.
    void Play(double seconds) {
        for (int frames = int(std::lround(seconds * 50)); frames > 0; --frames) PlayFrame(0.02);
    }

    TestServices outside;
};
