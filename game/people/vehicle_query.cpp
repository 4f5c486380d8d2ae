/*
 * Walks the customer manager's vehicles in list order and gives the first that fits, or null if
 * there is none.
 */
#include "game/people/vehicle_query.h"

#include "game/people/customer_manager.h"
#include "game/people/vehicle_controller.h"

Ref<VehicleController> VehicleQuery::NextInLineToOrder() {
    for (VehicleController* vehicle : CustomerManager::Instance()->AllVehicles())
        if (!vehicle->OrderPlaced) return vehicle;
    return nullptr;
}

Ref<VehicleController> VehicleQuery::NextInLineToPickup() {
    // One still rolling to the load stop counts too, so nobody behind it can be loaded first.
    for (VehicleController* vehicle : CustomerManager::Instance()->AllVehicles())
        if (vehicle->IsWaitingToPickupOrder() || vehicle->IsReadyToPickupOrder()) return vehicle;
    return nullptr;
}
