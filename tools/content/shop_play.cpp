/*
 * Estimates how many sittings a shop takes by simulating purchases, without running the game. Run
 * opens the first station and then repeats one cycle until Finished: Offers lists what can be
 * bought, SaveUpFor moves time and cash on at the present Income, Buy changes the state and Report
 * prints it. Income is worked out anew from stations, staff and the factors that Apply changes.
 * The ShopSource is held by reference and must outlive the object.
 */
#include "tools/content/shop_play.h"

#include <algorithm>
#include <cstdio>

namespace {

// What a shop earns a second is measured sale by sale. Those that follow quickly count as much as the slow
// ones, so that time away pays more than the shop brings in.
constexpr double PaidAway = 1.3;

}  // namespace

ShopPlay::ShopPlay(const ShopSource& shop, double secondsPaidAway)
    : shop(shop),
      stations(shop.Stations.size()),
      upgraded(shop.Upgrades.size()),
      plotLevels(shop.Plots.size()),
      staff(shop.Start),
      largerOrders(std::min(1., shop.Start.LargerOrderChance)),
      secondsPaidAway(secondsPaidAway),
      cash(shop.Start.Money) {
    // LevelCost takes the level that is left behind, so with 3 levels a station adds its opening
    // and the steps from 1 and from 2.
    for (int station = 0; station < int(stations.size()); ++station) {
        leftToBuild += shop.UnlockCost(station);
        for (int level = 1; level < shop.Levels; ++level) leftToBuild += shop.LevelCost(station, level);
    }
    if (!plotLevels.empty()) plotLevels[0] = 1;
}

// Orders are taken to spread over the open stations by their tables: 3 tables of 4 in all get a
// share of 0.75.
ShopPlay::MeanPiece ShopPlay::Mean() const {
    double tables = 0;
    for (const Station& station : stations)
        if (station.Level > 0) tables += station.Tables;
    MeanPiece mean;
    for (size_t i = 0; i < stations.size(); ++i) {
        const Station& station = stations[i];
        if (station.Level == 0) continue;
        double share = station.Tables / tables;
        double seconds = shop.Stations[i].Seconds * station.Pace;
        // Bonuses add up from 0 and replace the plain factor 1: a first bonus of 2 doubles the
        // price, a second makes it four times as high.
        mean.Price +=
            share * shop.ProductValue(int(i), station.Level) * std::max(1., station.Profit + allProfit);
        mean.Making += share * seconds;
        // Two tables at 5 seconds make 0.4 pieces a second; if that is half of all pieces, the
        // shop can't make more than 0.8.
        mean.MostByMachines = std::min(mean.MostByMachines, station.Tables / (share * seconds));
        if (shop.Stations[i].Role == "Chef") {
            mean.ByChefs += share;
            mean.ChefsMaking += share * seconds;
        }
        if (shop.Stations[i].Role != "Waiter") continue;
        mean.ByWaiters += share;
        mean.WaitersMaking += share * seconds;
    }
    return mean;
}

// Cash a second: what the slowest of staff, machines and customers lets through, at the mean price.
double ShopPlay::Income() const {
    MeanPiece mean = Mean();
    const ServiceSource& service = shop.Service;
    double order = staff.OrderSize + largerOrders;
    double makerWalk = service.MakerWalk / walkSpeed;
    double serverWalk = (service.ServerWalk + service.OrderWalk / order) / walkSpeed;
    int servers = staff.Cashiers + staff.Waiters;
    double workersTime =
        makerWalk * (1 - mean.ByWaiters - mean.ByChefs) + mean.Making - mean.WaitersMaking - mean.ChefsMaking;
    double made = staff.Workers / std::max(workersTime, 1e-9);
    // Each piece of a chef takes a bud, so 0.1 buds a second allow 0.4 pieces when chefs make a
    // quarter of them.
    if (mean.ByChefs > 0)
        made = std::min({made, staff.Chefs / (makerWalk * mean.ByChefs + mean.ChefsMaking),
                         BudsASecond() / mean.ByChefs});
    // Without a server's walk, serving sets no limit of its own. Otherwise the pieces that waiters
    // make take up the servers' time too.
    double served =
        serverWalk > 0 ? servers / (serverWalk + makerWalk * mean.ByWaiters + mean.WaitersMaking) : made;

    // At a plain counter one worker makes a customer's pieces in turn; tickets are made side by side.
    bool hasTickets = servers > 0 || staff.MainRole == "WareWorker";
    double stay =
        service.CustomerWalk + (hasTickets ? 1 : order) * (makerWalk + mean.Making) + order * serverWalk;
    // Places free up as customers leave: 6 customers who stay 30 seconds make 0.2 orders a second.
    double wanted = order * std::min(4 * staff.CustomerRate, staff.Customers / stay);
    return mean.Price * std::min({made, served, mean.MostByMachines, wanted});
}

double ShopPlay::BudsASecond() const {
    double beds = 0, seconds = 0;
    for (int level : plotLevels) {
        if (level == 0) continue;
        // A plot has one bed and one more for each reached level that opens one. The seconds are
        // those of its present level, weighted by beds.
        auto reached = shop.PlotLevels.begin() + level;
        double open = 1 + double(std::ranges::count(shop.PlotLevels.begin(), reached, true,
                                                    &PlotLevelSource::OpensBed));
        beds += open;
        seconds += open * shop.PlotLevels[level - 1].Seconds * trimPace;
    }
    if (beds == 0) return 0;
    // Gardeners or beds, whichever is slower. Four beds at 10 seconds give 40 in seconds, and 4 *
    // 4 / 40 is 0.4 buds a second.
    return std::min(staff.Gardeners / (seconds / beds + shop.Service.GardenerWalk / walkSpeed),
                    beds * beds / seconds);
}

bool ShopPlay::Finished() const {
    return std::ranges::all_of(stations, [&](auto& station) { return station.Level >= shop.Levels; });
}

// The next level of each open station, the next station, and the cheapest upgrades, as the list shows them.
// An upgrade is passed over when the shop is finished sooner without it.
std::vector<ShopPlay::Purchase> ShopPlay::Offers() const {
    std::vector<Purchase> offers;
    // Stations open in order, hence the break at the first closed one. While a station is
    // unfinished this loop yields an offer, which Run needs to take a minimum.
    for (int i = 0; i < int(stations.size()); ++i) {
        int level = stations[i].Level;
        if (level == 0) {
            offers.push_back({Purchase::Level, i, shop.UnlockCost(i)});
            break;
        }
        if (level < shop.Levels) offers.push_back({Purchase::Level, i, shop.LevelCost(i, level)});
    }
    for (int i = 0; i < int(plotLevels.size()); ++i)
        if (int level = plotLevels[i]; level < std::ssize(shop.PlotLevels))
            offers.push_back(
                {Purchase::Plot, i, shop.PlotCost(i, level + 1) + (level > 0 ? shop.PlotCost(i, level) : 0)});
    // An upgrade that is too dear still takes one of the three places, so later ones don't move
    // up.
    int shown = 0;
    for (int i = 0; i < int(upgraded.size()) && shown < 3; ++i) {
        if (upgraded[i]) continue;
        // With 1000 left to build, an upgrade for 400 is offered and one for 600 is not.
        if (shop.UpgradeCost(i) < leftToBuild / 2)
            offers.push_back({Purchase::Upgrade, i, shop.UpgradeCost(i)});
        ++shown;
    }
    return offers;
}

void ShopPlay::Apply(const UpgradeSource& upgrade) {
    const std::string& what = upgrade.What;
    int count = int(upgrade.Value);
    // Walking speed adds its percentages, so 25 twice gives 1.5, while work times multiply, so 20
    // twice leaves 0.64.
    if (what == "workerMove") walkSpeed += upgrade.Value / 100;
    if (what == "moreCustomers") staff.Customers += count;
    if (what == "moreWorkers") staff.Workers += count;
    if (what == "moreWaitors") staff.Waiters += count;
    if (what == "moreChefs") staff.Chefs += count;
    if (what == "moreGardeners") staff.Gardeners += count;
    if (what == "trimSpeed") trimPace *= (100 - upgrade.Value) / 100;
    if (what == "moreCashiers") staff.Cashiers += count;
    if (what == "moreSeating") staff.Tables += count;
    if (what == "allProfitMultiplier") allProfit += upgrade.Value;
    if (what == "baseOrderSize") ++staff.OrderSize;
    if (what == "plusOneOrderChance") largerOrders += upgrade.Value / 100;
    // Upgrades count stations from 1, hence the - 1; ShopSource::Check refuses 0 for these two
    // kinds.
    if (what == "stationSpeed") stations[upgrade.Station - 1].Pace *= (100 - upgrade.Value) / 100;
    if (what == "productProfitMultiplier") stations[upgrade.Station - 1].Profit += upgrade.Value;
}

// Takes the price without asking whether the cash covers it, so SaveUpFor comes first.
void ShopPlay::Buy(const Purchase& purchase) {
    cash -= purchase.Cost;
    if (purchase.Kind == Purchase::Upgrade) {
        upgraded[purchase.Index] = true;
        Apply(shop.Upgrades[purchase.Index]);
        return;
    }
    if (purchase.Kind == Purchase::Plot) {
        ++plotLevels[purchase.Index];
        return;
    }
    Station& station = stations[purchase.Index];
    ++station.Level;
    leftToBuild -= purchase.Cost;
    for (const MilestoneSource& milestone : shop.Milestones) {
        // A milestone is applied once, as its level is reached. One at level 1 brings nothing, as
        // in ProductValue.
        if (milestone.Level != station.Level || milestone.Level == 1) continue;
        station.Tables += milestone.Tables;
        station.Pace *= (100 - milestone.Faster) / 100.;
    }
}

// Runs after Buy, so level and income are the new ones. Station levels between milestones stay
// silent.
void ShopPlay::Report(const Purchase& purchase) const {
    if (purchase.Kind == Purchase::Level) {
        int level = stations[purchase.Index].Level;
        bool isMilestone = std::ranges::any_of(shop.Milestones, [&](auto& m) { return m.Level == level; });
        if (!isMilestone) return;
        std::printf("  %-26s%-24s level %-3d", Now().c_str(), shop.Stations[purchase.Index].Name.c_str(),
                    level);
    } else if (purchase.Kind == Purchase::Plot) {
        std::printf("  %-26splot %-19d level %-3d", Now().c_str(), purchase.Index + 1,
                    plotLevels[purchase.Index]);
    } else {
        const UpgradeSource& upgrade = shop.Upgrades[purchase.Index];
        std::printf("  %-28s%-23s %-8g", Now().c_str(), upgrade.What.c_str(), upgrade.Value);
    }
    std::printf(" for %-9.4g now %.3g a second\n", purchase.Cost, Income());
}

std::string ShopPlay::Now() const {
    char text[64];
    std::snprintf(text, sizeof text, "day %d, sitting %d, %d:%02d", sitting / SittingsADay + 1,
                  sitting % SittingsADay + 1, int(time) / 60, int(time) % 60);
    return text;
}

double ShopPlay::IncomeWithEverything() const {
    // Buys on a copy, at a cost of 0, so that the state of the run stays as it is.
    ShopPlay full = *this;
    for (int i = 0; i < int(upgraded.size()); ++i)
        if (!upgraded[i]) full.Buy({Purchase::Upgrade, i});
    return full.Income();
}

void ShopPlay::SaveUpFor(double cost) {
    constexpr int MostSittings = 365 * SittingsADay;
    double income = Income();
    // Nothing is bought while saving, so the income holds throughout. If the rest of this sitting
    // can't bring the price, it is paid together with the absence: 100 seconds left and 1000 paid
    // away give 100 + 1.3 * 1000 = 1400 seconds of income.
    while (cash + (SittingSeconds - time) * income < cost) {
        cash += (SittingSeconds - time + PaidAway * secondsPaidAway) * income;
        time = 0;
        if (++sitting > MostSittings) throw std::runtime_error("this shop takes more than a year");
    }
    // Cash that already suffices means no wait, so several purchases can fall on the same second.
    double wait = std::max(0., cost - cash) / income;
    time += wait;
    cash += wait * income;
}

int ShopPlay::Run() {
    // The first customers walk in, order and wait for what they ordered.
    const double firstSale =
        shop.Service.CustomerWalk / 2 + shop.Service.MakerWalk + shop.Stations[0].Seconds;
    Buy({Purchase::Level, 0, 0});
    // SaveUpFor divides by the income; the negated test also catches a NaN.
    if (!(Income() > 0)) throw std::runtime_error("this shop earns nothing");
    time = firstSale;
    cash += shop.ProductValue(0, 1);
    while (!Finished()) {
        // Of equal prices the first offer wins: stations, then plots, then upgrades.
        Purchase next = std::ranges::min(Offers(), {}, &Purchase::Cost);
        SaveUpFor(next.Cost);
        Buy(next);
        Report(next);
    }
    return sitting + 1;
}
