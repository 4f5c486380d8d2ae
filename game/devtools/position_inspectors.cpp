/*
 * Both inspectors remember a position at the start, report the present one in each update, and
 * move the object back when the two differ.
 */
#include "game/devtools/position_inspectors.h"

#include "engine/draw/camera.h"

namespace {

bool Differ(Vec3 a, Vec3 b) {
    Vec3 way = a - b;
    // Compares squares to spare the root: 1e-10 stands for a distance of 0.00001.
    return way.XY().SquaredLength() + way.z * way.z >= 1e-10f;
}

}  // namespace

void GlobalPositionInspector::Update() {
    globalPostion = object().Position();
    if (Differ(globalPostion, globalPositionSet)) object().SetPosition(globalPositionSet);
}

void ScreenPositionInspector::Update() {
    screenPosition = Pixel();
    if (!ReadOnly && Differ(screenPosition, screenPositionSet))
        object().SetPosition(MainView().ToWorld(screenPositionSet));
}

Vec2 ScreenPositionInspector::Pixel() const { return MainView().ToPixel(object().Position().XY()); }
