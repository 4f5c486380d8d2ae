/*
 * Checks how events that arrive at arbitrary moments are dealt out to frames. Events are handed to
 * Input first and become visible with the next BeginFrame, which the helper Frames calls once per
 * frame. It returns the touches of each frame as text, so a test can compare several frames at
 * once.
 */
#include "engine/touch/input.h"

#include <gtest/gtest.h>
#include <SDL.h>

#include "engine/data/enum_names.h"

namespace {

class InputTest : public testing::Test {
protected:
    // The touches of the next frames, a frame at a time: "0Began@5 1Moved@7".
    std::vector<std::string> Frames(int count) {
        std::vector<std::string> frames;
        while (count-- > 0) {
            input.BeginFrame();
            std::string& frame = frames.emplace_back();
            for (const Touch& touch : input.Touches())
                frame += (frame.empty() ? "" : " ") + std::to_string(touch.FingerId) + EnumName(touch.Phase) +
                         "@" + std::to_string(int(touch.Position.x));
        }
        return frames;
    }
    using Story = std::vector<std::string>;

    Input input;
};

}  // namespace

TEST_F(InputTest, TouchesLiveFromLandingToOneFrameAfterTheirEnd) {
    input.FingerDown(0, {5, 0});
    EXPECT_EQ(Frames(2), (Story{"0Began@5", "0Stationary@5"}));
    input.FingerMoved(0, {6, 0});
    input.FingerMoved(0, {8, 0});
    input.FingerDown(1, {20, 0});
    // Two moves before the same frame become one, with the last place.
    EXPECT_EQ(Frames(1), (Story{"0Moved@8 1Began@20"}));
    input.FingerUp(0, {9, 0});
    EXPECT_EQ(Frames(2), (Story{"0Ended@9 1Stationary@20", "1Stationary@20"}));
    SDL_Event otherWindow{};
    otherWindow.type = SDL_WINDOWEVENT;
    otherWindow.window.event = SDL_WINDOWEVENT_FOCUS_LOST;
    input.Hear(otherWindow);
    // Losing the focus cancels the finger that is still down. It is shown once as Cancelled and is
    // gone a frame later.
    EXPECT_EQ(Frames(2), (Story{"1Cancelled@20", ""}));
}

TEST_F(InputTest, TheShortestTapsAreAllSeenAndCounted) {
    for (int tap = 0; tap < 2; ++tap) {
        input.FingerDown(0, {5, 0});
        input.FingerUp(0, {5, 0});
    }
    // Both taps were over before the first frame. Their phases are spread out one to a frame, so
    // that a reader who looks once per frame misses none.
    EXPECT_EQ(Frames(3), (Story{"0Began@5", "0Ended@5", "0Began@5"}));
    EXPECT_EQ(input.Touches()[0].TapCount, 2);
    EXPECT_EQ(Frames(2), (Story{"0Ended@5", ""}));
}

TEST_F(InputTest, TheWheelTurnsForOneFrameAndNotWhileAFingerHoldsSomething) {
    SDL_Event event{};
    event.type = SDL_MOUSEWHEEL;
    event.wheel.preciseY = 0.5;
    auto turn = [&] {
        input.Hear(event);
        Frames(1);
        return input.Wheel().Way.y;
    };
    float way = turn();
    EXPECT_GT(way, 0);
    input.Hear(event);
    // One event was heard above and turn() adds another before its frame, so the two are summed.
    EXPECT_EQ(turn(), 2 * way);
    Frames(1);
    EXPECT_EQ(input.Wheel().Way.y, 0);
    input.FingerDown(0, {5, 0});
    // The same event as before, but now a finger is down and the wheel gives nothing.
    EXPECT_EQ(turn(), 0);
}

TEST_F(InputTest, KeysAndTextLastOneFrameUnlessTheyAreTaken) {
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym.sym = SDLK_ESCAPE;
    input.Hear(event);
    input.Type("Zoë");
    Frames(1);
    EXPECT_TRUE(input.KeyWentDown(Key::Escape));
    EXPECT_FALSE(input.KeyWentDown(Key::P));
    EXPECT_EQ(input.TypedText(), "Zoë");
    input.TakeKeys();
    // Taking the keys works at once, so whoever asks later in the same frame no longer sees them.
    EXPECT_FALSE(input.KeyWentDown(Key::Escape));
    Frames(1);
    EXPECT_EQ(input.TypedText(), "");
}
