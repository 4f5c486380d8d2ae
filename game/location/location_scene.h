#pragma once

#include "game/core/singleton.h"
#include "game/location/location_staff.h"
#include "game/location/plots/location_plots.h"
#include "game/location/plots/location_shelves.h"

class BoxCollider;
class CustomerTable;
class OrderShelf;
class SaleCounterLine;
class SimpleTableInteractionNode;
class StationController;
class StationTable;
class UpgradeDecoration;
class VehicleLane;

// The running shop: its places, its staff and its stations. It stands on the root of the location's scene,
// for as long as the player is there.
class LocationScene : public Singleton<LocationScene, LocationStaff> {
public:
    static void Layout(Describe<LocationScene> d);

    Ref<Object> CustomerWaitingPoint;  // in a shop with neither a counter nor tables
    std::vector<Ref<Object>> CustomerSpawnPoints;
    Ref<Object> HostAdOfferSpawnPoint;

    // What the scene is made of, known once it has opened.
    Ref<BoxCollider> ScrollCollider() const;
    const std::vector<Ref<StationController>>& AllStations() const { return productStations; }
    const std::vector<Ref<CustomerTable>>& CustomerTables() const { return customerTables; }
    const std::vector<Ref<SimpleTableInteractionNode>>& TableInteractionNodes() const {
        return tableInteractionNodes;
    }
    Ref<SaleCounterLine> saleCounterLine() const { return counterLine; }
    const std::vector<Ref<UpgradeDecoration>>& UpgradeDecorations() const { return upgradeDecorations; }
    Ref<UpgradeDecoration> FindUpgradeDecoration(std::string_view key) const;
    // Where orders and products change hands; a shop whose workers see to everything themselves has none.
    Ref<OrderShelf> orderShelf() const { return shelf; }
    Ref<VehicleLane> vehicleLane() const { return lane; }
    bool HasVehicles() const { return bool(lane); }
    const LocationPlots& Plots() const { return plots; }
    const LocationShelves& BudShelves() const { return budShelves; }
    bool HasCustomerTables() const { return !customerTables.empty(); }

    // What location upgrades bring.
    void AddCustomer(int amount);
    void AddCustomerTables(int amount);
    void AddCustomerTablesFromUpgrade(int amount);  // in crates
    void RefreshCustomerTables();
    void RefreshStations();
    void RefreshWeedPlots() { plots.Collect(object()); }
    void ShowUnlockedDecorations();

    // The stations that sell, with the weights by which customers choose among them.
    std::vector<Ref<StationController>> GetWeightedStations() const;
    // What a customer or a vehicle would like, by those weights; 0 when nothing sells.
    int ChooseProduct() const;
    // Their products, each as often as it has tables and once more.
    std::vector<int> GetAvailableProducts() const;
    // Any table with a free chair.
    Ref<CustomerTable> FindOpenTable() const;
    // A place where the worker can make the product, kept for him.
    Ref<StationTable> FindOpenStationTableFor(int productId, WorkerBase& worker) const;
    Ref<StationController> FindStationById(int stationId) const;
    // Whether it is open or not.
    Ref<StationController> FindStationIncludingLockedFor(int productId, const WorkerBase& worker) const;

    void Start();

private:
    Routine Open();
    void GameEvents_OnBeforeLocationChange();
    void GameEvents_OnGameConfigReloaded();
    void DeliverTable(CustomerTable& table);

    std::vector<Ref<StationController>> productStations;
    std::vector<Ref<CustomerTable>> customerTables, tablesInCrates;
    std::vector<Ref<SimpleTableInteractionNode>> tableInteractionNodes;
    std::vector<Ref<UpgradeDecoration>> upgradeDecorations;
    Ref<SaleCounterLine> counterLine;
    Ref<OrderShelf> shelf;
    Ref<VehicleLane> lane;
    LocationPlots plots;
    LocationShelves budShelves;
};
