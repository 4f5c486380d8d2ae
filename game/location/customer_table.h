#pragma once

#include "game/core/base_component.h"

#include <map>

class CharacterStandPoint;
class CustomerController;
class WorkerBase;

// A table with chairs. Its first child is all that shows of it, once it is in use.
class CustomerTable : public BaseComponent {
public:
    static void Layout(Describe<CustomerTable> d) {
        d.Field("WorkerStandPoint", &CustomerTable::WorkerStandPoint)
            .Field("CustomerSeatPoints", &CustomerTable::CustomerSeatPoints);
    }

    Ref<WorkerBase> AssignedWorker;  // the waiter who looks after it
    Ref<Object> WorkerStandPoint;
    std::vector<Ref<Object>> CustomerSeatPoints;
    std::vector<Ref<CustomerController>> AssignedCustomers;

    bool IsUnlocked() const { return isUnlocked; }
    void SetUnlock(bool isUnlocked);
    // What shows of it grows out of nothing. Its places stay where they are, for a guest who comes meanwhile.
    void ShowAnim();
    // Its place in the row of tables, in which they come into use.
    int TableNumber() const { return object().Index(); }

    // Where the customer sits from now on; the table's own place when every chair is taken.
    Vec3 AssignToCustomer(CustomerController& customer);
    void UnAssignCustomer(const CustomerController& customer);
    bool HasCustomer(const CustomerController& customer) const;
    Ref<CharacterStandPoint> CustomerStandPoint(const CustomerController& customer) const;
    int NumberOfSeats() const { return int(CustomerSeatPoints.size()); }
    bool HasOpenSeat() const { return int(AssignedCustomers.size()) < NumberOfSeats(); }
    bool IsAssigned() const { return !AssignedCustomers.empty(); }
    int LowestCustomerId() const;

    void AssignToWorker(Ref<WorkerBase> worker) { AssignedWorker = worker; }

private:
    bool isUnlocked = false;
    std::map<int, int> customerBySeat;
};
