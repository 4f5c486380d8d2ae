#pragma once

#include "engine/draw/view.h"
#include "engine/object/object.h"

// Looks at the world from its object's place. Pixels count from the lower left corner of the screen; viewport
// points run from 0 to 1 across what the camera shows.
class Camera : public Component {
public:
    // Units across the screen, whatever its shape, unless a camera is given a width of its own.
    static constexpr float Width = 1780;

    static constexpr Color Dark = Color::Hex(0x2b1b3d);

    static void Layout(Describe<Camera> d) {
        d.Field("Width", &Camera::width).Field("Background", &Camera::Background);
    }

    // So many units are seen from side to side; the height follows the shape of the screen.
    void SetWidth(float units) { width = units; }
    // Half the height of what is seen.
    float OrthographicSize() const;
    float Aspect() const;
    View view() const;

    Vec2 ScreenToWorld(Vec2 pixel) const { return view().ToWorld(pixel); }
    Vec2 WorldToScreen(Vec2 point) const { return view().ToPixel(point); }
    Vec2 ViewportToWorld(Vec2 part) const;
    Vec2 WorldToViewport(Vec2 point) const;

    // The part of the screen that it fills, from 0 to 1.
    Box Viewport{{0, 0}, {1, 1}};

    Color Background = Dark;

    void OnEnable();

private:
    float width = Width;
};

// The camera that the player looks through; null when the scene has none.
Ref<Camera> MainCamera();
// What it sees; the middle of the world when there is none.
View MainView();
