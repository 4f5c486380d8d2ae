/*
 * Opens a shop once its skin is there, then keeps lists of the tables, stations and decorations
 * found below its root and answers what can be sold, made or sat at. Open sets the order: staff,
 * lists of places, unlocking by the saved state, event listeners. Upgrades change the counts in
 * the location state first and refresh the scene from them afterwards. The lookups read the lists,
 * so they find nothing until these are filled.
 */
#include "game/location/location_scene.h"

#include "engine/routine/routine.h"
#include "game/core/box_collider.h"
#include "game/core/game_events.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/core/orvantis_transform_extensions.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/state/grow_location_state.h"
#include "game/data/state/income_tracker.h"
#include "game/data/state/product_station_state.h"
#include "game/location/customer_table.h"
#include "game/location/game_scene.h"
#include "game/location/location_skin.h"
#include "game/location/location_skin_manager.h"
#include "game/location/order_shelf.h"
#include "game/location/sale_counter_line.h"
#include "game/location/simple_table_interaction_node.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_table.h"
#include "game/location/upgrade_decoration.h"
#include "game/location/upgrade_delivery_crate.h"
#include "game/location/vehicle_lane.h"
#include "game/people/customer_manager.h"
#include "game/people/worker_base.h"

namespace {

constexpr Vec3 AboveTable{0, 70};

template <class T>
std::vector<Ref<T>> Collect(const LocationScene& scene) {
    auto found = scene.AllBelow<T>();
    return {found.begin(), found.end()};
}

// What costs nothing sells before it is bought.
bool IsOnSale(const StationController& station) {
    // RefreshStations may run out of settings before it runs out of stations, so the setting is
    // tested before use.
    auto setting = station.productStationSetting();
    return setting && setting->ProductId > 0 && (station.IsUnlocked() || setting->UnlockCost == 0);
}

}  // namespace

void LocationScene::Layout(Describe<LocationScene> d) {
    LocationStaff::Layout(d);
    d.Field("CustomerWaitingPoint", &LocationScene::CustomerWaitingPoint)
        .Field("CustomerSpawnPoints", &LocationScene::CustomerSpawnPoints)
        .Field("HostAdOfferSpawnPoint", &LocationScene::HostAdOfferSpawnPoint);
}

Ref<BoxCollider> LocationScene::ScrollCollider() const { return Get<BoxCollider>(); }

void LocationScene::Start() { StartRoutine(Open()); }

Routine LocationScene::Open() {
    // CurrentLocationSkin only looks into the cache and loads nothing, so the shop stays closed
    // until the skin has been put there. AddStaff takes the worker templates from it and must come
    // after. Nothing below suspends again, so the rest happens in one go.
    co_await Until([] { return locationSkinManager()->CurrentLocationSkin() != nullptr; });
    AddStaff();
    customerTables = Collect<CustomerTable>(*this);
    tableInteractionNodes = Collect<SimpleTableInteractionNode>(*this);
    budShelves.Collect(object());
    counterLine = GetBelow<SaleCounterLine>();
    shelf = GetBelow<OrderShelf>();
    lane = GetBelow<VehicleLane>();
    if (auto customers = CustomerManager::Instance()) customers->RefreshSaleCounterLineSpacing();
    RefreshCustomerTables();
    RefreshStations();
    RefreshWeedPlots();
    ShowUnlockedDecorations();
    gameScene()->UpdateNavMesh();
    IncomeTracker::OnArrival();
    GameEvents::OnBeforeLocationChange.Add(this, &LocationScene::GameEvents_OnBeforeLocationChange);
    GameEvents::OnGameConfigReloaded.Add(this, &LocationScene::GameEvents_OnGameConfigReloaded);
    // AddStaff has already brought in a consultant hired earlier; from here on events bring and
    // dismiss them.
    ListenToConsultants();
}

void LocationScene::GameEvents_OnBeforeLocationChange() {
    // LetIn puts its newcomers below WorkerRoot, the consultant included, so he goes with the
    // others.
    OrvantisTransformExtensions::DestroyChildren(*WorkerRoot);
}

// The stations have heard of it before.
void LocationScene::GameEvents_OnGameConfigReloaded() {
    if (auto customers = CustomerManager::Instance()) customers->ReplaceLostProducts();
}

void LocationScene::AddCustomer(int amount) {
    LocationState()->NumCustomers += amount;
    LocationState()->LimitHeadCounts();
    GameEvents::Trigger_OnMaxCustomersChanged();
}

void LocationScene::AddCustomerTables(int amount) {
    LocationState()->NumCustomerTablesUnlocked += amount;
    LocationState()->LimitHeadCounts();
    RefreshCustomerTables();
    gameScene()->UpdateNavMesh();
}

// Crates come before the count rises, because AddCustomerTables refreshes at once and must find
// the new tables in tablesInCrates. With 3 tables unlocked and an amount of 2, tables 3 and 4 get
// crates. The count becomes 5 if the limit allows it, yet both stay locked until their crates are
// tapped.
void LocationScene::AddCustomerTablesFromUpgrade(int amount) {
    int first = LocationState()->NumCustomerTablesUnlocked;
    for (auto& table : customerTables)
        if (table->TableNumber() >= first && table->TableNumber() < first + amount) DeliverTable(*table);
    AddCustomerTables(amount);
}

void LocationScene::DeliverTable(CustomerTable& table) {
    tablesInCrates.push_back(&table);
    UpgradeDeliveryCrate::Create(table.object(), table.object().Position() + AboveTable, 1).TappedCallback =
        [this, &table](UpgradeDeliveryCrate& crate) {
            crate.object().Destroy();
            // Has to happen before the refresh, which would otherwise keep the table locked.
            std::erase(tablesInCrates, &table);
            RefreshCustomerTables();
            table.ShowAnim();
        };
}

void LocationScene::RefreshCustomerTables() {
    for (auto& table : customerTables) {
        bool isInCrate = std::ranges::find(tablesInCrates, table) != tablesInCrates.end();
        table->SetUnlock(table->TableNumber() < LocationState()->NumCustomerTablesUnlocked && !isInCrate);
    }
}

void LocationScene::RefreshStations() {
    // Station and setting are paired by position, so the order of stations below the root must
    // match the order of the balance settings. The shorter list ends the loop: with 5 stations and
    // 4 settings, the fifth is not initialized here.
    productStations = Collect<StationController>(*this);
    auto& settings = gameSettingsManager()->CurrentLocationBalanceSetting()->ProductStations;
    for (size_t i = 0; i < productStations.size() && i < settings.size(); ++i)
        productStations[i]->Initialize(*settings[i]);
}

void LocationScene::ShowUnlockedDecorations() {
    upgradeDecorations.clear();
    for (UpgradeDecoration* decoration : AllBelow<UpgradeDecoration>(true)) {
        upgradeDecorations.push_back(decoration);
        bool isUnlocked = decoration->CurrentLevel() > 0;
        decoration->DecorationRoot->SetActive(isUnlocked);
        decoration->ImageRoot->SetActive(isUnlocked);
        if (isUnlocked) decoration->Refresh();
    }
}

// Writes each weight into the station itself, over the one from the last call, and ChooseProduct
// reads it from there. A station with 3 unlocked tables weighs 3; if it makes the preferred
// product and PreferredStationWeight were 2, it would weigh 6.
std::vector<Ref<StationController>> LocationScene::GetWeightedStations() const {
    std::vector<Ref<StationController>> onSale;
    int preferred = LocationState()->PreferredProductSelection;
    for (auto& station : productStations) {
        if (!IsOnSale(*station)) continue;
        station->StationWeight = float(station->NumUnlockedTables());
        if (station->productStationSetting()->ProductId == preferred)
            station->StationWeight *= defaultSettings()->PreferredStationWeight;
        onSale.push_back(station);
    }
    return onSale;
}

int LocationScene::ChooseProduct() const {
    auto station = OrvantisListExtensions::WeightedRandom(GetWeightedStations(),
                                                          [](auto& one) { return one->StationWeight; });
    return station ? station->productStationSetting()->ProductId : 0;
}

// A station with 2 unlocked tables enters its product 3 times. The extra entry keeps a product in
// the list when its station is on sale but has no unlocked table yet.
std::vector<int> LocationScene::GetAvailableProducts() const {
    std::vector<int> products;
    for (auto& station : productStations)
        if (IsOnSale(*station))
            products.insert(products.end(), size_t(station->NumUnlockedTables()) + 1,
                            station->productStationSetting()->ProductId);
    return products;
}

Ref<CustomerTable> LocationScene::FindOpenTable() const {
    // A copy, because the filter below would otherwise take tables out of the scene's own list.
    auto open = customerTables;
    std::erase_if(open, [](auto& table) { return !table->IsUnlocked() || !table->HasOpenSeat(); });
    return OrvantisListExtensions::Random(open);
}

// Does more than look: the table is assigned to the worker before it is returned, so each
// successful call claims a place. Stations are tried in list order, and the first with a table for
// him wins.
Ref<StationTable> LocationScene::FindOpenStationTableFor(int productId, WorkerBase& worker) const {
    if (productId <= 0) return nullptr;
    for (auto& station : productStations) {
        if (!station->IsMadeBy(worker)) continue;
        if (Ref<StationTable> table = station->GetAvailableTable(productId, worker)) {
            table->AssignToTable(worker);
            return table;
        }
    }
    return nullptr;
}

Ref<UpgradeDecoration> LocationScene::FindUpgradeDecoration(std::string_view key) const {
    auto found =
        std::ranges::find_if(upgradeDecorations, [key](auto& one) { return one && one->Key == key; });
    return found == upgradeDecorations.end() ? nullptr : *found;
}

Ref<StationController> LocationScene::FindStationById(int stationId) const {
    if (stationId <= 0) return nullptr;
    for (auto& station : productStations) {
        auto setting = station->productStationSetting();
        if (setting && setting->StationId == stationId) return station;
    }
    return nullptr;
}

// Checks only who makes the product and which one it is; unlike FindOpenStationTableFor it claims
// no table.
Ref<StationController> LocationScene::FindStationIncludingLockedFor(int productId,
                                                                    const WorkerBase& worker) const {
    if (productId <= 0) return nullptr;
    for (auto& station : productStations)
        if (station->IsMadeBy(worker) && station->productStationSetting()->ProductId == productId)
            return station;
    return nullptr;
}
