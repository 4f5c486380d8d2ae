#pragma once

#include "engine/draw/camera.h"
#include "engine/touch/input.h"
#include "engine/ui/looks.h"
#include "tests/support/fast_game.h"

// A player's finger on the shop. It lands on places of the world, once he has seen what lies there, and the
// game goes on meanwhile, 50 frames a second.
class Finger {
public:
    void Tap(Vec2 place) { Hold(place, 0.06); }

    void Hold(Vec2 place, double seconds) {
        Down(place);
        FastGame::Play(seconds);
        Up();
    }

    void Drag(Vec2 from, Vec2 way) {
        constexpr int steps = 10;
        Down(from);
        FastGame::Play(0.04);
        for (int i = 1; i <= steps; ++i) {
            input().FingerMoved(0, pixel + way / float(steps) * float(i));
            FastGame::Play(0.02);
        }
        Up();
    }

    void Down(Vec2 place) {
        FastGame::WaitUntil([&] { return Looks::AreSteadyAt(pixel = MainCamera()->WorldToScreen(place)); });
        input().FingerDown(0, pixel);
    }
    void Up() {
        input().FingerUp(0, pixel);
        FastGame::Play(0.06);
    }

private:
    Vec2 pixel;
};
