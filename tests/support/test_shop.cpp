#include "tests/support/test_shop.h"

#include "engine/touch/input.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/level_balance_settings.h"
#include "game/data/config/product_station_setting.h"
#include "game/data/config/upgrades_setting.h"
#include "game/data/state/game_state.h"
#include "game/data/state/product_station_state.h"
#include "game/data/state/upgrade_state.h"
#include "game/location/location_scene.h"
#include "game/location/station_controller.h"
#include "game/location/upgrade_delivery_crate.h"
#include "tests/support/fast_game.h"

TestShop::TestShop() { FastGame::Boot(); }

LocationScene& TestShop::Scene() { return *LocationScene::Instance(); }

void TestShop::Unlock(int stations) {
    double cash = Location().Cash();
    for (int i = 0; i < stations; ++i) {
        StationController& station = *Scene().AllStations()[size_t(i)];
        Location()._SetCash(station.productStationSetting()->UnlockCost);
        station.BuyStationClicked();
    }
    Location()._SetCash(cash);
}

void TestShop::BuyEverything() {
    Unlock(int(Scene().AllStations().size()));
    for (auto& station : Scene().AllStations()) {
        auto state = station->productStationState();
        state->AddLevels(state->MaxLevel());
        station->RefreshTables(true, false);
    }
    for (auto* row : gameSettingsManager()->CurrentLocationBalanceSetting()->Upgrades)
        Location().FindOrCreateUpgradeState(row->Key)->ApplyUpgrade();
    for (UpgradeDeliveryCrate* crate : Scene().AllBelow<UpgradeDeliveryCrate>()) crate->Tapped({});
}

void TestShop::Crowd(int times) {
    Scene().AddCustomer(Location().NumCustomers * (times - 1));
    for (int more = Location().NumWorkers * (times - 1); more > 0; --more) Scene().SpawnWorker();
}
