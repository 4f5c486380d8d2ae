/*
 * Keeps the shop filled: Update runs a timer and, while fewer are present than the location
 * allows, calls TryToSpawn, which brings a seated customer, a vehicle or a customer on foot. Both
 * kinds are children of CustomerRoot, and that root is the only record of who is present: the
 * lists, searches and counts are read from it afresh on each call. A change of location empties
 * it.
 */
#include "game/people/customer_manager.h"

#include "game/core/game_events.h"
#include "game/core/orvantis_transform_extensions.h"
#include "game/data/state/grow_location_state.h"
#include "game/location/customer_table.h"
#include "game/location/location_scene.h"
#include "game/location/location_skin.h"
#include "game/location/location_skin_manager.h"
#include "game/location/sale_counter_line.h"
#include "game/location/scene_art_manager.h"
#include "game/people/character_stand_point.h"
#include "game/people/customer_controller.h"
#include "game/people/customer_request_ui.h"
#include "game/people/customer_tip.h"
#include "game/people/vehicle_controller.h"
#include "game/people/vehicle_request_ui.h"
#include "game/travel/popup_open_location.h"

namespace {

// Customers and vehicles count separately, so one of each can share a number. A change of location
// doesn't reset the counters, so a new arrival never takes the id of someone from the last place.
int nextCustomerId = 1, nextVehicleId = 1;

// Skips inactive children and those of the other kind. The pointers own nothing, and a customer
// destroys himself on leaving, so use the list at once and keep an id instead.
template <class T>
std::vector<T*> PresentIn(const Object& root) {
    std::vector<T*> present;
    for (Object* child : root.Children())
        if (Ref<T> one = child->Active() ? child->Get<T>() : nullptr) present.push_back(one);
    return present;
}

}  // namespace

void CustomerManager::Start() {
    GameEvents::OnLocationChanged.Add(this, &CustomerManager::GameEvents_OnLocationChanged);
    GameEvents::OnMaxCustomersChanged.Add(this, &CustomerManager::GameEvents_OnMaxCustomersChanged);
}

std::vector<CustomerController*> CustomerManager::AllCustomers() const {
    return PresentIn<CustomerController>(*CustomerRoot);
}

std::vector<VehicleController*> CustomerManager::AllVehicles() const {
    return PresentIn<VehicleController>(*CustomerRoot);
}

// Gives null once he has gone, so whoever holds on to an id must expect that.
Ref<CustomerController> CustomerManager::FindCustomerById(int customerId) const {
    for (CustomerController* customer : AllCustomers())
        if (customer->CustomerId == customerId) return customer;
    return nullptr;
}

Ref<VehicleController> CustomerManager::FindVehicleById(int vehicleId) const {
    for (VehicleController* vehicle : AllVehicles())
        if (vehicle->VehicleId == vehicleId) return vehicle;
    return nullptr;
}

// Those on their way out don't count, so a successor can come in while they are still walking to
// the door.
int CustomerManager::NumCustomersWaiting() const {
    return int(std::ranges::count(AllCustomers(), false, &CustomerController::IsLeaving) +
               std::ranges::count(AllVehicles(), false, &VehicleController::IsLeaving));
}

int CustomerManager::MaxCustomers() const { return LocationState()->NumCustomers; }

void CustomerManager::Update() {
    auto art = SceneArtManager::Instance();
    if (!art || !art->HasInitialized()) return;
    if (auto welcome = PopupOpenLocation::Instance(); welcome && welcome->IsVisible()) return;
    // Reached only when the art is ready and the popup is closed, so waiting for either doesn't
    // add to the time.
    customerSpawnT += world().Frame().Delta;
    // The rate is in arrivals per second: 0.5 means one every two seconds.
    if (customerSpawnT < 1 / GrowLocationState::CustomerRate()) return;
    // Starts over even when the shop is full, so after a place falls free the next arrival waits
    // for the running interval to end.
    customerSpawnT = 0;
    if (NumCustomersWaiting() < MaxCustomers()) TryToSpawn();
}

void CustomerManager::TryToSpawn() {
    LocationScene& scene = *LocationScene::Instance();
    // An order is drawn from what is on sale, so with nothing to choose nobody may come in.
    if (scene.GetAvailableProducts().empty()) return;
    if (scene.HasCustomerTables())
        SeatNewCustomer();
    else if (scene.HasVehicles())
        SpawnVehicle();
    else
        SpawnCustomer();
}

void CustomerManager::SeatNewCustomer() {
    // The table is looked for first, so that no customer is made without a seat.
    Ref<CustomerTable> table = LocationScene::Instance()->FindOpenTable();
    Ref<CustomerController> customer = table ? SpawnCustomer() : nullptr;
    if (!customer) return;
    Vec3 seat = table->AssignToCustomer(*customer);
    // The stand point is used without a check, so it has to come after AssignToCustomer has given
    // him his seat.
    bool facesBack = table->CustomerStandPoint(*customer)->FaceDirection == CharacterDirection::Back;
    customer->OnAssignedSalePosition(
        seat, seat + (facesBack ? customer->BackFacingTipOffset : customer->FrontFacingTipOffset));
}

// Gives null when the location has no skin or its customer can't be found, and then nothing has
// been created or numbered.
Ref<CustomerController> CustomerManager::SpawnCustomer() {
    Ref<LocationSkin> skin = locationSkinManager()->CurrentLocationSkin();
    Ref<CustomerController> original = skin ? skin->Customer.Find() : nullptr;
    if (!original) return nullptr;
    // The place and the list of others are taken before the copy exists, or he would be among
    // those whose look he has to avoid.
    int linePosition = GetOpenLinePosition();
    std::vector<CustomerController*> others = AllCustomers();
    CustomerController& customer = Copy(*original, *CustomerRoot);
    // Made active before LookUnlike, which needs the skin that Wake fetches.
    customer.object().SetActive(true);
    customer.LookUnlike(others);
    customer.CustomerId = nextCustomerId++;
    customer.LinePosition = linePosition;
    customer.object().SetName("Customer#" + std::to_string(customer.CustomerId));
    return &customer;
}

Ref<VehicleController> CustomerManager::SpawnVehicle() {
    Ref<LocationSkin> skin = locationSkinManager()->CurrentLocationSkin();
    Ref<VehicleController> original = skin ? skin->Vehicle.Find() : nullptr;
    if (!original) return nullptr;
    VehicleController& vehicle = Copy(*original, *CustomerRoot);
    vehicle.object().SetActive(true);
    vehicle.VehicleId = nextVehicleId++;
    vehicle.object().SetName("Vehicle#" + std::to_string(vehicle.VehicleId));
    return &vehicle;
}

// Skips those who have no order yet.
void CustomerManager::ReplaceLostProducts() const {
    for (CustomerController* customer : AllCustomers())
        if (auto& order = customer->RequestInfo; order && order->ReplaceLostProducts())
            customer->RequestUI->Refresh(*order);
    // The replacement stands before the OrderPlaced check on purpose: a vehicle that hasn't placed
    // its order still gets the new product, and only the refresh of its bubble is left out.
    for (VehicleController* vehicle : AllVehicles())
        if (auto& order = vehicle->RequestInfo; order && order->ReplaceLostProducts() && vehicle->OrderPlaced)
            vehicle->RequestUI->Refresh();
}

// Walks up the sorted places until one doesn't match its rank: 1, 2, 4 gives 3, while 2, 3 or an
// empty area gives 1. Customers called away to be served no longer hold theirs.
int CustomerManager::GetOpenLinePosition() const {
    std::vector<int> taken;
    for (CustomerController* customer : AllCustomers())
        if (customer->IsWaitingForWorker()) taken.push_back(customer->LinePosition);
    std::ranges::sort(taken);
    int open = 1;
    while (open <= int(taken.size()) && taken[size_t(open) - 1] == open) ++open;
    return open;
}

void CustomerManager::RefreshSaleCounterLineSpacing() {
    auto scene = LocationScene::Instance();
    Ref<SaleCounterLine> line = scene ? scene->saleCounterLine() : nullptr;
    if (!line) return;
    // CustomerSpacing is the upper limit. A width of 500 for 5 customers gives 100 each; for 3 it
    // would be about 167 and stays at 120. A maximum or width of zero keeps 120 and avoids the
    // division.
    float spacing = CustomerSpacing, width = line->ContainerWidth();
    if (MaxCustomers() > 0 && width > 0) spacing = std::min(width / float(MaxCustomers()), spacing);
    line->SetSpacing(spacing);
}

void CustomerManager::GameEvents_OnLocationChanged() {
    OrvantisTransformExtensions::DestroyChildren(*CustomerRoot);
    customerSpawnT = 0;
    CustomerTip::RemoveAllTips();
}
