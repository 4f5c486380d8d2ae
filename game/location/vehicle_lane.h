#pragma once

#include "engine/motion/bezier_curve.h"
#include "game/core/base_component.h"

class CharacterWaitLine;

// The lane of a drive-through, with the window at which vehicles order and the place where they are loaded.
// It begins and ends out of sight. Places on it are shares of its length, from 0 to 1.
class VehicleLane : public BaseComponent {
public:
    static void Layout(Describe<VehicleLane> d);

    Ref<BezierCurve> VehicleLineCurve;
    Ref<Object> VehicleOrderPoint, VehicleLoadPoint;
    std::vector<Ref<Object>> VehicleTipPoints;
    // Where workers stand with goods for a vehicle that isn't at the load point yet.
    Ref<CharacterWaitLine> VehicleDeliverWaitLine;

    float OrderStop() const { return orderStop; }
    float LoadStop() const { return loadStop; }

    void Start();

private:
    float PlaceNearestTo(const Object& point) const;

    float orderStop = 0, loadStop = 0;
};
