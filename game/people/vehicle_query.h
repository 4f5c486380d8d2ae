#pragma once

#include "engine/object/object.h"

class VehicleController;

// Whose turn it is in the lane: vehicles are served in the order in which they came.
struct VehicleQuery {
    static Ref<VehicleController> NextInLineToOrder();
    static Ref<VehicleController> NextInLineToPickup();
};
