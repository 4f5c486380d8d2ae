/*
 * Turns the order and load points of a lane into shares of its curve, once at the start, so that
 * later callers only read two numbers.
 */
#include "game/location/vehicle_lane.h"

#include "game/people/character_wait_line.h"

void VehicleLane::Layout(Describe<VehicleLane> d) {
    d.Field("VehicleLineCurve", &VehicleLane::VehicleLineCurve)
        .Field("VehicleOrderPoint", &VehicleLane::VehicleOrderPoint)
        .Field("VehicleLoadPoint", &VehicleLane::VehicleLoadPoint)
        .Field("VehicleTipPoints", &VehicleLane::VehicleTipPoints)
        .Field("VehicleDeliverWaitLine", &VehicleLane::VehicleDeliverWaitLine);
}

void VehicleLane::Start() {
    orderStop = PlaceNearestTo(*VehicleOrderPoint);
    loadStop = PlaceNearestTo(*VehicleLoadPoint);
}

float VehicleLane::PlaceNearestTo(const Object& point) const {
    // Tries 0, 0.001, 0.002 and so on up to 1, so a stop is exact to about a thousandth of the
    // curve. Of places equally near, the earliest wins.
    constexpr int Steps = 1000;
    auto farness = [&](float place) {
        return Distance(VehicleLineCurve->PointAt(place), point.Position().XY());
    };
    float nearest = 0;
    for (int step = 1; step <= Steps; ++step)
        nearest = std::ranges::min(nearest, float(step) / Steps, {}, farness);
    return nearest;
}
