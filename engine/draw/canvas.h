#pragma once

#include "engine/draw/sorting.h"
#include "engine/object/object.h"

// Where a canvas lies: over all that the camera shows, or at its own place in the world.
enum class CanvasMode { World, Camera };

// A sheet of interface elements, which it draws as one block in the order of the tree. A canvas, sorting
// group, sprite or particle system below it takes its own place in front or behind. Switched off, it shows
// nothing and takes no touches, while its objects live on.
// A sheet in the world is there to be looked at, unless it says that it takes touches.
class Canvas : public Component, public Sorted {
public:
    static void Layout(Describe<Canvas> d) {
        SortedLayout(d);
        d.Field("Mode", &Canvas::Mode)
            .Field("LeastHeight", &Canvas::LeastHeight)
            .Field("Touches", &Canvas::Touches);
    }

    Canvas();
    ~Canvas() override;

    CanvasMode Mode = CanvasMode::World;
    // Over a view that is lower than this, a canvas of the camera is drawn smaller, and so gets wider.
    float LeastHeight = 0;
    // Of one that lies in the world by itself. One inside another follows that.
    bool Touches = false;

    // Its rectangle on the screen, in pixels from the lower left corner.
    Box PixelBox() const;

    // Lays the canvases of the camera over what it shows now.
    static void PlaceAll();

private:
    void Place(const Box& seen);
};
