#pragma once

#include "game/core/singleton.h"

class CustomerController;
class VehicleController;

// Brings customers or vehicles into the shop, one after another, as long as it has room for them. Stands
// beside the locations and lives through every change between them.
class CustomerManager : public Singleton<CustomerManager> {
public:
    static constexpr float CustomerSpacing = 120;

    static void Layout(Describe<CustomerManager> d) {
        d.Field("CustomerRoot", &CustomerManager::CustomerRoot);
    }

    Ref<Object> CustomerRoot;

    // Those present, also on their way out, in the order in which they came.
    std::vector<CustomerController*> AllCustomers() const;
    Ref<CustomerController> FindCustomerById(int customerId) const;
    std::vector<VehicleController*> AllVehicles() const;
    Ref<VehicleController> FindVehicleById(int vehicleId) const;
    int NumCustomersWaiting() const;
    int MaxCustomers() const;

    Ref<CustomerController> SpawnCustomer();
    Ref<VehicleController> SpawnVehicle();
    // One more comes in the way of this shop, if something is on sale and there is a place for him.
    void TryToSpawn();
    // Who has ordered what the shop no longer makes takes something else.
    void ReplaceLostProducts() const;
    // The first free place of the waiting area, from 1.
    int GetOpenLinePosition() const;
    // Lets the queue fill its counter, whatever the number of customers.
    void RefreshSaleCounterLineSpacing();

    void Start();
    void Update();

private:
    void GameEvents_OnLocationChanged();
    void GameEvents_OnMaxCustomersChanged() { RefreshSaleCounterLineSpacing(); }
    void SeatNewCustomer();

    float customerSpawnT = 0;
};
