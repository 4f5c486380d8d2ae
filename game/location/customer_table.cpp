/*
 * Keeps who sits at a table and on which chair. AssignedCustomers holds the guests, customerBySeat
 * the chairs they took, by customer id; assigning fills both and unassigning clears both, so the
 * two must change together.
 */
#include "game/location/customer_table.h"

#include "game/location/effects/appear.h"
#include "game/people/character_stand_point.h"
#include "game/people/customer_controller.h"

void CustomerTable::SetUnlock(bool unlocked) {
    isUnlocked = unlocked;
    object().Child(0)->SetActive(unlocked);
}

void CustomerTable::ShowAnim() { Appear(*object().Child(0)); }

Vec3 CustomerTable::AssignToCustomer(CustomerController& customer) {
    // A guest stands in the list once, however often he is assigned.
    if (!HasCustomer(customer)) AssignedCustomers.push_back(&customer);
    // The lowest free chair wins, for try_emplace leaves a taken one alone: with 0 and 2 taken,
    // the guest gets 1.
    for (int seat = 0; seat < NumberOfSeats(); ++seat)
        if (customerBySeat.try_emplace(seat, customer.CustomerId).second)
            return CustomerSeatPoints[size_t(seat)]->Position();
    return object().Position();
}

void CustomerTable::UnAssignCustomer(const CustomerController& customer) {
    std::erase(AssignedCustomers, &customer);
    std::erase_if(customerBySeat, [&](auto& seat) { return seat.second == customer.CustomerId; });
}

bool CustomerTable::HasCustomer(const CustomerController& customer) const {
    return std::ranges::find(AssignedCustomers, &customer) != AssignedCustomers.end();
}

Ref<CharacterStandPoint> CustomerTable::CustomerStandPoint(const CustomerController& customer) const {
    for (auto [seat, customerId] : customerBySeat)
        if (customerId == customer.CustomerId)
            return &CustomerSeatPoints[size_t(seat)]->GetOrAdd<CharacterStandPoint>();
    return nullptr;
}

int CustomerTable::LowestCustomerId() const {
    // Needs a guest, as IsAssigned tells: in an empty list there is nothing to dereference.
    return (*std::ranges::min_element(AssignedCustomers, {}, [](auto& one) { return one->CustomerId; }))
        ->CustomerId;
}
