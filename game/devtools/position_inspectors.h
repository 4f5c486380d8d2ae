#pragma once

#include "engine/object/object.h"

// Pins its object to the place in the world where it began, whatever moves its parents.
class GlobalPositionInspector : public Component {
public:
    Vec3 globalPostion;      // where it was found in this frame
    Vec3 globalPositionSet;  // where it is held

    void Start() { globalPositionSet = object().Position(); }
    void Update();
};

// Tells where on the screen its object is, in pixels, and can pin it there.
class ScreenPositionInspector : public Component {
public:
    static void Layout(Describe<ScreenPositionInspector> d) {
        d.Field("ReadOnly", &ScreenPositionInspector::ReadOnly);
    }

    Vec2 screenPosition, screenPositionSet;
    bool ReadOnly = true;

    void Start() { screenPositionSet = Pixel(); }
    void Update();

private:
    Vec2 Pixel() const;
};
