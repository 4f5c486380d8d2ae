#pragma once

#include "engine/draw/camera.h"
#include "engine/draw/canvas.h"
#include "engine/draw/image.h"
#include "engine/touch/input.h"
#include "tests/engine/world_test.h"

// A test with a canvas over the screen, and fingers on it. Places count from the middle of the screen.
class InterfaceTest : public WorldTest {
protected:
    static void SetUpTestSuite() { RegisterEngine(); }
    InterfaceTest() {
        input().Clear();
        canvas.Add<Canvas>().Mode = CanvasMode::Camera;
        Frames(50);  // what the last test has shown is forgotten
    }

    // An element that takes touches.
    static Object& Element(Object& parent, const char* name, Vec2 position, Vec2 size) {
        Object& element = parent.AddChild(name);
        element.AddRect().SetSize(size);
        element.rect().SetAnchoredPosition(position);
        element.Add<Image>();
        return element;
    }

    static Vec2 Pixel(Vec2 place) { return MainView().ToPixel(place); }

    void Tap(Vec2 place) {
        input().FingerDown(0, Pixel(place));
        input().FingerUp(0, Pixel(place));
        Frames(2);
    }
    // In ten steps, with the finger still down at the end.
    void Drag(Vec2 from, Vec2 to) {
        input().FingerDown(0, Pixel(from));
        Frames(1);
        for (int step = 1; step <= 10; ++step) {
            input().FingerMoved(0, Pixel(Lerp(from, to, float(step) / 10)));
            Frames(1);
        }
    }
    void Lift(Vec2 at) {
        input().FingerUp(0, Pixel(at));
        Frames(1);
    }

    Object& canvas = Make("Canvas");
};
