#pragma once

#include "engine/draw/camera.h"
#include "engine/touch/input.h"
#include "game/game.h"

// A player's finger on the shop. It lands on places of the world, and the game goes on meanwhile, 50 frames a
// second.
class Finger {
public:
    void Tap(Vec2 place) { Hold(place, 0.06); }

    void Hold(Vec2 place, double seconds) {
        Down(place);
        Wait(seconds);
        Up();
    }

    void Drag(Vec2 from, Vec2 way) {
        constexpr int steps = 10;
        Down(from);
        Wait(0.04);
        for (int i = 1; i <= steps; ++i) {
            input().FingerMoved(0, pixel + way / float(steps) * float(i));
            Wait(0.02);
        }
        Up();
    }

    void Down(Vec2 place) {
        pixel = MainCamera()->WorldToScreen(place);
        input().FingerDown(0, pixel);
    }
    void Up() {
        input().FingerUp(0, pixel);
        Wait(0.06);
    }
    static void Wait(double seconds) {
        for (int frames = int(std::lround(seconds * 50)); frames > 0; --frames) PlayFrame(0.02);
    }

private:
    Vec2 pixel;
};
