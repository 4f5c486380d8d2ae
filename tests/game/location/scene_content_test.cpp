// Whether each shop's scene and people can do what its numbers ask of them.
#include <set>

#include "engine/object/layouts.h"
#include "game/data/config/rows/level_balance_settings.h"
#include "game/game.h"
#include "game/location/customer_table.h"
#include "game/location/location_scene.h"
#include "game/location/location_skin.h"
#include "game/location/order_shelf.h"
#include "game/location/plots/weed_plot.h"
#include "game/location/plots/weed_shelf.h"
#include "game/location/stations/station_controller.h"
#include "game/location/stations/station_table.h"
#include "game/people/worker_base.h"
#include "game/people/worker_wait_line.h"
#include "tests/game/data/config/content_test.h"

namespace {

using Faults = std::vector<std::string>;

// What would stop a shop, or leave something that was paid for without effect.
class ShopCheck : public GameAccess {
public:
    // Only references are kept, so the location and the shop have to outlive the check.
    ShopCheck(const LevelSettings& location, const LevelBalanceSettings& shop)
        : location(location), shop(shop) {}

    // A missing skin ends the run at once, since everything after it reads the skin or its scene.
    // Otherwise all faults are collected in the order of the three checks, and the tests below
    // rely on that order. The list is never cleared, so each object is good for one run.
    Faults Run() {
        std::string name = location.SkinId + " skin";
        // HasTemplate is asked first, so an unknown name becomes a fault in the list and not a
        // failed lookup.
        skin = layouts().HasTemplate(name) ? layouts().Template(name)->Get<LocationSkin>() : nullptr;
        if (!skin) return {"no skin " + name};
        scene = skin->SceneArt.Find()->Get<LocationScene>();
        CheckStaff();
        CheckProducts();
        CheckPlaces();
        return faults;
    }

private:
    struct Role {
        std::string Name;
        int AtStart;
        UpgradeType HiredBy;
        // Refers to a member of the skin, so a Role must not be kept longer than the skin.
        const StoredTemplate<WorkerBase>& Prefab;
        Ref<Object> SpawnPoint;
    };

    std::vector<Role> Roles() const {
        using enum UpgradeType;
        auto& start = *shop.LevelBalance;
        // A skin with a warehouse worker uses that role in place of the plain worker. Both draw on
        // the same starting number and the same upgrade.
        bool isWarehouse = bool(skin->WarehouseWorkerPrefab);
        return {
            {isWarehouse ? "WareWorker" : "Worker", start.NumWorkers, moreWorkers,
             isWarehouse ? skin->WarehouseWorkerPrefab : skin->WorkerPrefab, scene->WorkerSpawnPoint},
            {"Cashier", start.NumCashiers, moreCashiers, skin->CashierPrefab, scene->CashierSpawnPoint},
            {"Waiter", start.NumWaitors, moreWaitors, skin->WaiterPrefab, scene->WaitorSpawnPoint},
            {"Chef", start.NumChefs, moreChefs, skin->ChefPrefab, scene->ChefSpawnPoint},
            {"Gardener", start.NumGardeners, moreGardeners, skin->GardenerPrefab, scene->GardenerSpawnPoint},
        };
    }

    void Expect(bool holds, const std::string& fault) {
        if (!holds) faults.push_back(fault);
    }

    // Adds up what all upgrades of one type would bring, as if the player had bought every one.
    // Each value is cut to a whole number before it is added.
    int BoughtWith(UpgradeType type) const {
        int sum = 0;
        for (const UpgradesSetting* upgrade : shop.Upgrades)
            if (upgrade->UpgradeType == type) sum += int(upgrade->Value);
        return sum;
    }

    void CheckStaff() {
        Ref<OrderShelf> shelf = scene->GetBelow<OrderShelf>(true);
        for (const Role& role : Roles()) {
            // A role that is neither there at the start nor for hire needs nothing from the skin.
            if (role.AtStart + BoughtWith(role.HiredBy) == 0) continue;
            // The template is looked up only if one is set, and its own role has to match the name
            // expected here.
            Expect(role.Prefab && role.Prefab.Find()->WorkerRole() == role.Name,
                   "no template for " + role.Name);
            Expect(bool(role.SpawnPoint), "no spawn point for " + role.Name);
            // Only the plain worker can do without an order shelf; a warehouse worker needs one
            // too.
            Expect(shelf || role.Name == "Worker", "no order shelf for " + role.Name);
            // Asked only when there is a shelf, so a missing shelf is not reported a second time
            // as a missing line.
            if (shelf && (role.Name == "Cashier" || role.Name == "Waiter"))
                Expect(bool(shelf->GetBelow<WorkerWaitLine>(true)), "no line at the shelf for " + role.Name);
        }
    }

    void CheckProducts() {
        auto roles = Roles();
        for (const ProductStationSetting* station : shop.ProductStations) {
            auto product =
                gameSettingsManager()->FindLevelProductSettings(location.LocationId, station->StationId);
            Expect(layouts().HasTemplate(product->PrefabName), "no machine " + product->PrefabName);
            auto maker = std::ranges::find(roles, station->ProducedByRole, &Role::Name);
            // Somebody has to fill the role from the start. Hires that can be bought later do not
            // count, since the product could not be made until then.
            Expect(maker != roles.end() && maker->AtStart > 0, "nobody makes " + product->Title);
            if (station->ProducedByRole == "Chef") Expect(HasBuds(), "no buds for " + product->Title);
        }
    }

    // Buds need all three: a gardener from the start, at least one plot in the settings, and a
    // rack in the scene to put them on.
    bool HasBuds() const {
        return shop.LevelBalance->NumGardeners > 0 && !shop.PlotSettings.empty() &&
               scene->GetBelow<WeedShelf>(true);
    }

    void CheckPlaces() {
        // Each station starts with one place, and every AddTable boost of any milestone adds its
        // effect. Three such boosts of 1 therefore ask for four places, and every station in the
        // scene has to have them.
        size_t places = 1;
        for (const MilestoneSetting* milestone : shop.MilestoneSettings)
            for (const Booster& boost : milestone->AllBoosts())
                if (boost.BoosterType == BoosterTypes::AddTable) places += size_t(boost.BoosterEffect);
        auto stations = scene->AllBelow<StationController>(true);
        Expect(stations.size() >= shop.ProductStations.size(), "too few stations");
        for (StationController* station : stations)
            Expect(station->AllBelow<StationTable>(true).size() >= places,
                   "too few places at " + station->object().Name());
        // The signed size allows a comparison with PlotId. The highest id may not exceed the
        // number of plots: id 4 in a scene with three plots is a fault.
        auto plots = std::ssize(scene->AllBelow<WeedPlot>(true));
        Expect(std::ranges::all_of(shop.PlotSettings, [&](auto* row) { return row->PlotId <= plots; }),
               "too few plots");
        // Counts the tables open at the start and all that upgrades can add, so no seating is sold
        // that the scene has no table for.
        int tables = shop.LevelBalance->NumUnlockedTables + BoughtWith(UpgradeType::moreSeating);
        Expect(std::ssize(scene->AllBelow<CustomerTable>(true)) >= tables, "too few customer tables");
    }

    const LevelSettings& location;
    const LevelBalanceSettings& shop;
    Ref<LocationSkin> skin;
    Ref<LocationScene> scene;
    Faults faults;
};

Faults FaultsOf(const LevelSettings& location) {
    return ShopCheck(location, *location.BalanceSettings()).Run();
}

class SceneContentTest : public ContentTest {
protected:
    SceneContentTest() { MakeAssetsKnown(); }
};

}  // namespace

TEST_F(SceneContentTest, EveryShopHasThePeopleAndPlacesThatItsNumbersAskFor) {
    // Comparing with an empty list makes a failure print every fault of the shop at once.
    for (const LevelSettings& location : shipped.LevelSettings)
        EXPECT_EQ(FaultsOf(location), Faults()) << location.Name;
    // Festivals that share both balance and skin are checked once. The same balance in another
    // skin is checked again, because the scene differs.
    std::set<std::string> festivals;
    for (const EventSetting& event : shipped.Events)
        if (festivals.insert(event.BalanceKeyDefault + event.LocationSkinId()).second)
            EXPECT_EQ(FaultsOf(*event.LocationSetting()), Faults()) << event.Name;
}

TEST_F(SceneContentTest, AShopThatCannotRunIsRefusedByName) {
    // A copy, so the changes below do not reach the settings themselves.
    LevelSettings garden = *settings.FindLevelSettings("2");
    garden.SkinId = "nowhere";
    EXPECT_EQ(FaultsOf(garden), Faults{"no skin nowhere skin"});
    // This skin exists but was made for a smaller shop. The numbers of location 2 ask it for a
    // waiter and for more customer tables than it has, and the staff faults come before those
    // about places.
    garden.SkinId = "loc0";
    EXPECT_EQ(FaultsOf(garden), (Faults{"no template for Waiter", "no spawn point for Waiter",
                                        "no order shelf for Waiter", "too few customer tables"}));

    garden.SkinId = "loc2";
    // Shop and starting numbers are both copied, and the copy is pointed at the local start. Later
    // changes to start are therefore seen through the shop without setting it again.
    LevelBalanceSettings shop = *garden.BalanceSettings();
    BalanceLevelSettings start = *shop.LevelBalance;
    start.NumWaitors = 0;
    shop.LevelBalance = &start;
    // A waiter makes this product, so with none at the start nobody does, whatever upgrades may
    // add.
    EXPECT_EQ(ShopCheck(garden, shop).Run(), Faults{"nobody makes Ice Cream"});
    start.NumWaitors = 1;
    // The rows are copied first because inserting a vector's own range into itself is not allowed:
    // growing it can invalidate the iterators being read.
    auto milestones = shop.MilestoneSettings;
    // Doubling the milestones doubles their AddTable boosts, so n extra places become 2n and the
    // stations in the scene no longer have enough.
    shop.MilestoneSettings.insert(shop.MilestoneSettings.end(), milestones.begin(), milestones.end());
    // at throws on an empty list, so the test also fails if no fault is found.
    EXPECT_EQ(ShopCheck(garden, shop).Run().at(0), "too few places at Lemonade");
}
