/*
 * Turns a shop's source into the tables that the game reads. AddShopTables writes what locations
 * and events share: values, stations, upgrades, plots and milestones. BalanceSetDocument and
 * EventDocument put the start values before it, the first in a "levels" row with short keys, the
 * second as long-named members of the document itself. An event also carries its product rows,
 * while a location's are asked for separately with its id. Stations, products and plots are
 * counted from zero in the code and from one in the rows.
 */
#include "tools/content/shop_document.h"

#include "game/data/config/booster.h"
#include "game/data/config/rows/level_plot_setting.h"
#include "game/data/config/upgrade_type.h"

namespace {

DynamicValue Row(std::initializer_list<std::pair<const std::string, DynamicValue>> members) {
    return DynamicValue::Object(members);
}

// Whole amounts without a decimal point, as long as they can be counted.
DynamicValue Amount(double value) {
    // 3.0 becomes 3, while 2.5 and anything from 1e15 up stay floating point. Positive infinity
    // equals its own floor, so it is this bound that keeps it from the cast.
    constexpr double countable = 1e15;
    return value == std::floor(value) && value < countable ? DynamicValue(static_cast<int64_t>(value))
                                                           : DynamicValue(value);
}

DynamicValue Boost(BoosterTypes type, double effect) {
    return Row({{"t", int(type)}, {"e", Amount(effect)}});
}

// One row for each level, holding one item for each station in the shop's order. Neither is
// numbered in the rows, so their positions alone tell which level and station an item belongs to.
DynamicValue Values(const ShopSource& shop) {
    DynamicValue rows;
    for (int level = 1; level <= shop.Levels; ++level) {
        DynamicValue items;
        for (int station = 0; station < std::ssize(shop.Stations); ++station)
            items.Add(Row({{"u", Amount(shop.LevelCost(station, level))},
                           {"v", Amount(shop.ProductValue(station, level))}}));
        rows.Add(Row({{"b", items}}));
    }
    return Row({{"bv", rows}});
}

// Takes the index and not the upgrade itself, because the shop works out the cost from the place
// in its list.
DynamicValue Upgrade(const ShopSource& shop, int index) {
    const UpgradeSource& upgrade = shop.Upgrades[index];
    // A name in What that isn't in UpgradeType makes value() throw. Station counts from one, so 2
    // gives "good_2", and zero leaves the target empty.
    return Row({{"l", shop.Level},
                {"key", upgrade.Key},
                {"cost", Amount(shop.UpgradeCost(index))},
                {"uType", int(ParseEnum<UpgradeType>(upgrade.What).value())},
                {"teffect", upgrade.Station > 0 ? "good_" + std::to_string(upgrade.Station) : ""},
                {"value", Amount(upgrade.Value)},
                {"dk", upgrade.Decoration}});
}

// The first effect is announced when the milestone is reached. Only new tables have words of their own for
// that, so anything else is the second.
DynamicValue Milestone(const MilestoneSource& milestone) {
    DynamicValue row = Row({{"l", milestone.Level}});
    // "b" is written even when there are no new tables. A milestone with Faster 0.5 alone gets
    // None with 0 in "b" and Duration with 0.5 in "b2"; one with tables alone has no "b2".
    row["b"] =
        milestone.Tables > 0 ? Boost(BoosterTypes::AddTable, milestone.Tables) : Boost(BoosterTypes::None, 0);
    if (milestone.Faster > 0) row["b2"] = Boost(BoosterTypes::Duration, milestone.Faster);
    return row;
}

// A level that only makes the harvest faster is a multiplier of nothing.
DynamicValue Plots(const ShopSource& shop) {
    // Starts as a list, so that a shop without plots still gets one.
    DynamicValue rows = DynamicValue::List();
    // Every plot goes through the same levels, and only the cost depends on the plot. Two plots
    // and three levels make six rows, all of the first plot's before the second's.
    for (int plot = 0; plot < std::ssize(shop.Plots); ++plot)
        for (int level = 1; const PlotLevelSource& source : shop.PlotLevels) {
            // The first level unlocks the plot whatever its OpensBed says. From the second on,
            // OpensBed chooses between another bed and a faster harvest.
            auto type = level == 1        ? PlotUpgradeTypes::Unlock
                        : source.OpensBed ? PlotUpgradeTypes::AddTable
                                          : PlotUpgradeTypes::ProfitMutliplier;
            rows.Add(Row({{"l", shop.Level},
                          {"p", plot + 1},
                          {"lv", level},
                          {"v", 0},
                          {"b", int(type)},
                          {"c", Amount(shop.PlotCost(plot, level))},
                          {"d", Amount(source.Seconds)}}));
            ++level;
        }
    return rows;
}

}  // namespace

void AddShopTables(DynamicValue& document, const ShopSource& shop) {
    document["balance"] = Values(shop);
    // Lists from the start, so that a shop without upgrades or milestones has empty tables and not
    // missing ones.
    DynamicValue stations = DynamicValue::List(), upgrades = DynamicValue::List(),
                 milestones = DynamicValue::List();
    for (int i = 0; i < std::ssize(shop.Stations); ++i) {
        const StationSource& station = shop.Stations[i];
        // Station and product share one number, as each station makes one product. ProductRows
        // counts its "s" in the same way, so both have to follow the order of shop.Stations.
        stations.Add(Row({{"l", shop.Level},
                          {"sid", i + 1},
                          {"pid", i + 1},
                          {"uc", Amount(shop.UnlockCost(i))},
                          {"pbr", station.Role},
                          {"d", Amount(station.Seconds)}}));
    }
    for (int i = 0; i < std::ssize(shop.Upgrades); ++i) upgrades.Add(Upgrade(shop, i));
    for (const MilestoneSource& milestone : shop.Milestones) milestones.Add(Milestone(milestone));
    document["levelStations"] = stations;
    document["levelUpgrades"] = upgrades;
    document["levelPlots"] = Plots(shop);
    document["levelMilestones"] = milestones;
}

DynamicValue BalanceSetDocument(const std::string& set, const ShopSource& shop) {
    const StartSource& start = shop.Start;
    DynamicValue document = Row({{"bk", set}, {"v", "1"}, {"rv", ""}});
    // The table's only row. A new member of StartSource has to be added here and in EventDocument,
    // as the two name their keys separately.
    document["levels"].Add(Row({{"id", shop.Level},
                                {"mu", shop.Levels},
                                {"sm", start.Money},
                                {"cr", start.CustomerRate},
                                {"bos", start.OrderSize},
                                {"bosu", start.LargerOrderChance},
                                {"nut", start.Tables},
                                {"nc", start.Customers},
                                {"nwo", start.Workers},
                                {"nwa", start.Waiters},
                                {"nch", start.Chefs},
                                {"ng", start.Gardeners},
                                {"nwc", start.Cashiers},
                                {"mwr", start.MainRole}}));
    AddShopTables(document, shop);
    return document;
}

DynamicValue EventDocument(const std::string& id, const ShopSource& shop, const DynamicValue& others) {
    const StartSource& start = shop.Start;
    DynamicValue document = Row({{"bk", id},
                                 {"v", "1"},
                                 {"rv", ""},
                                 {"maxUpgrades", shop.Levels},
                                 {"customerRate", start.CustomerRate},
                                 {"baseOrderSize", start.OrderSize},
                                 {"baseOrderSizeUpChance", start.LargerOrderChance},
                                 {"numUnlockedTables", start.Tables},
                                 {"numCustomers", start.Customers},
                                 {"numWorkers", start.Workers},
                                 {"numWaiters", start.Waiters},
                                 {"numCashiers", start.Cashiers},
                                 {"numGardeners", start.Gardeners},
                                 {"numChefs", start.Chefs},
                                 {"mainWorkerRole", start.MainRole}});
    AddShopTables(document, shop);
    document["levelProducts"] = ProductRows(shop, "");
    // Comes last, so a member of the event's source replaces one of the same name made above. The
    // loot tables that the caller puts into the source arrive this way too.
    for (const auto& [key, value] : others.Members()) document[key] = value;
    return document;
}

DynamicValue::List ProductRows(const ShopSource& shop, const std::string& location) {
    DynamicValue::List rows;
    for (int i = 0; i < std::ssize(shop.Stations); ++i) {
        const StationSource& station = shop.Stations[i];
        // The product's own number chooses picture and machine: 7 gives "product-7" and
        // "Machine-7". It is independent of the station's place in the shop, which goes into "s".
        std::string number = std::to_string(station.Product);
        DynamicValue row;
        // Without a location the member is left out altogether, not written as an empty text.
        if (!location.empty()) row["l"] = location;
        row["s"] = i + 1;
        row["t"] = station.Name;
        row["i"] = "product-" + number;
        row["pfb"] = "Machine-" + number;
        row["ut"] = station.Label;
        rows.push_back(row);
    }
    return rows;
}
