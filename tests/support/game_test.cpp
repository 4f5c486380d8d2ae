/*
 * Puts the clock, the random numbers and the events into a known state before a test, and empties
 * world, events and game state after it. In between, time moves only by the frames that are
 * played.
 */
#include "tests/support/game_test.h"

#include "engine/clock.h"
#include "engine/draw/camera.h"
#include "engine/touch/input.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"

GameTest::GameTest() {
    Clock::StartStepped(StartTime);
    GlobalRandom().Seed(1);
    GameEvents::Clear();
    RegisterGame();
}

GameTest::~GameTest() {
    EndGame();
    Clock::FollowDevice();
}

void GameTest::Play(double seconds) {
    // Rounds to whole frames of 0.02 seconds: 0.04 gives 2, less than 0.01 none.
    for (int frames = int(std::lround(seconds * 50)); frames > 0; --frames) PlayFrame(0.02);
}

void GameTest::Tap(std::string_view path) {
    // Without a slash, the whole path names the root.
    auto slash = std::min(path.find('/'), path.size());
    Ref<Object> element = world().FindRoot(path.substr(0, slash));
    if (slash < path.size()) element = element->Find(path.substr(slash + 1));
    Vec2 pixel = MainView().ToPixel(element->rect().WorldBox().Centre());
    input().FingerDown(0, pixel);
    input().FingerUp(0, pixel);
    Play(0.04);
}

void GameTest::EndGame() {
    world().Clear();
    GameEvents::Clear();
    GameStateManager::SetState(nullptr);
}
