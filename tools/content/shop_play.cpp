#include "tools/content/shop_play.h"

#include <cstdio>

ShopPlay::ShopPlay(const ShopSource& shop)
    : shop(shop),
      stations(shop.Stations.size()),
      upgraded(shop.Upgrades.size()),
      staff(shop.Start),
      largerOrders(std::min(1., shop.Start.LargerOrderChance)),
      cash(shop.Start.Money) {}

// Cash a second: what the slowest of staff, machines and customers lets through, at the mean price.
double ShopPlay::Income() const {
    double tables = 0, price = 0, making = 0, machines = 1e9;
    for (const Station& station : stations)
        if (station.Level > 0) tables += station.Tables;
    for (size_t i = 0; i < stations.size(); ++i) {
        const Station& station = stations[i];
        if (station.Level == 0) continue;
        double share = station.Tables / tables;
        double seconds = shop.Stations[i].Seconds * station.Pace;
        price += share * shop.ProductValue(int(i), station.Level) * std::max(1., station.Profit + allProfit);
        making += share * seconds;
        machines = std::min(machines, station.Tables / (share * seconds));
    }

    const ServiceSource& service = shop.Service;
    bool hasServers = service.ServerWalk > 0;
    int makers = staff.Workers + staff.Chefs, servers = staff.Cashiers + staff.Waiters;
    double perPiece = service.MakerWalk / walkSpeed + making;
    double made = makers / perPiece;
    double served = hasServers ? servers * walkSpeed / service.ServerWalk : made;

    double order = staff.OrderSize + largerOrders;
    double stay = service.CustomerWalk + order * (perPiece + service.ServerWalk / walkSpeed);
    double wanted = order * std::min(4 * staff.CustomerRate, staff.Customers / stay);
    return price * std::min({made, served, machines, wanted});
}

bool ShopPlay::Finished() const {
    return std::ranges::all_of(stations, [&](auto& station) { return station.Level >= shop.Levels; });
}

// The next level of each open station, the next station, and the cheapest upgrades, as the list shows them.
std::vector<ShopPlay::Purchase> ShopPlay::Offers() const {
    std::vector<Purchase> offers;
    for (int i = 0; i < int(stations.size()); ++i) {
        int level = stations[i].Level;
        if (level == 0) {
            offers.push_back({Purchase::Level, i, shop.UnlockCost(i)});
            break;
        }
        if (level < shop.Levels) offers.push_back({Purchase::Level, i, shop.LevelCost(i, level)});
    }
    int shown = 0;
    for (int i = 0; i < int(upgraded.size()) && shown < 3; ++i) {
        if (upgraded[i]) continue;
        offers.push_back({Purchase::Upgrade, i, shop.UpgradeCost(i)});
        ++shown;
    }
    return offers;
}

// What has earned back its price soonest, the time to save up for it included.
ShopPlay::Purchase ShopPlay::Best() {
    Purchase best;
    double income = Income(), soonest = 1e300;
    for (const Purchase& offer : Offers()) {
        ShopPlay after = *this;
        after.Buy(offer);
        double gain = std::max(after.Income() - income, income * 0.001);
        double seconds = std::max(0., offer.Cost - cash) / std::max(income, 1e-9) + offer.Cost / gain;
        if (seconds < soonest) {
            soonest = seconds;
            best = offer;
        }
    }
    return best;
}

void ShopPlay::Apply(const UpgradeSource& upgrade) {
    const std::string& what = upgrade.What;
    int count = int(upgrade.Value);
    if (what == "workerMove") walkSpeed += upgrade.Value / 100;
    if (what == "moreCustomers") staff.Customers += count;
    if (what == "moreWorkers") staff.Workers += count;
    if (what == "moreWaitors") staff.Waiters += count;
    if (what == "moreChefs") staff.Chefs += count;
    if (what == "moreCashiers") staff.Cashiers += count;
    if (what == "moreSeating") staff.Tables += count;
    if (what == "allProfitMultiplier") allProfit += upgrade.Value;
    if (what == "baseOrderSize") ++staff.OrderSize;
    if (what == "plusOneOrderChance") largerOrders += upgrade.Value / 100;
    if (what == "stationSpeed") stations[upgrade.Station - 1].Pace *= (100 - upgrade.Value) / 100;
    if (what == "productProfitMultiplier") stations[upgrade.Station - 1].Profit += upgrade.Value;
}

void ShopPlay::Buy(const Purchase& purchase) {
    cash -= purchase.Cost;
    if (purchase.Kind == Purchase::Upgrade) {
        upgraded[purchase.Index] = true;
        Apply(shop.Upgrades[purchase.Index]);
        return;
    }
    Station& station = stations[purchase.Index];
    ++station.Level;
    for (const MilestoneSource& milestone : shop.Milestones) {
        if (milestone.Level != station.Level || milestone.Level == 1) continue;
        station.Tables += milestone.Tables;
        station.Pace *= (100 - milestone.Faster) / 100.;
    }
}

void ShopPlay::Report(const Purchase& purchase) const {
    if (purchase.Kind == Purchase::Level) {
        int level = stations[purchase.Index].Level;
        bool isMilestone = std::ranges::any_of(shop.Milestones, [&](auto& m) { return m.Level == level; });
        if (!isMilestone) return;
        std::printf("  %3d:%02d  %-24s level %-3d", int(time) / 60, int(time) % 60,
                    shop.Stations[purchase.Index].Name.c_str(), level);
    } else {
        const UpgradeSource& upgrade = shop.Upgrades[purchase.Index];
        std::printf("  %3d:%02d    %-22s %-9g", int(time) / 60, int(time) % 60, upgrade.What.c_str(),
                    upgrade.Value);
    }
    std::printf(" for %-9.4g now %.3g a second\n", purchase.Cost, Income());
}

double ShopPlay::Run() {
    // The first customers walk in, order and wait for what they ordered.
    const double firstSale =
        shop.Service.CustomerWalk / 2 + shop.Service.MakerWalk + shop.Stations[0].Seconds;
    Buy({Purchase::Level, 0, 0});
    time = firstSale;
    cash += shop.ProductValue(0, 1);
    while (!Finished()) {
        Purchase next = Best();
        double wait = std::max(0., next.Cost - cash) / Income();
        time += wait;
        cash += wait * Income();
        Buy(next);
        Report(next);
    }
    return time;
}
