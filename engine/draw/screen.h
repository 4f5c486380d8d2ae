#pragma once

#include "engine/math/box.h"

// The screen in pixels, from the lower left corner. It is there without a window too.
class Screen {
public:
    Vec2 Size() const { return size; }
    float Aspect() const { return size.x / size.y; }
    // The part that no notch or rounded corner covers.
    Box SafeArea() const { return safeArea; }

    void SetSize(Vec2 pixels) {
        if (size == pixels) return;
        size = pixels;
        safeArea = {{}, pixels};
    }
    void SetSafeArea(Box pixels) { safeArea = pixels; }

private:
    Vec2 size{1280, 720};
    Box safeArea{{}, {1280, 720}};
};

Screen& screen();
