/*
 * Turns a few growth curves into the prices and product values of a shop, and checks that its
 * parts fit together. A curve starts at its first amount and is multiplied by a factor for every
 * step, and the result goes through Rounded; prices given outright for opening a station or plot
 * stay as they are.
 */
#include "tools/content/shop_source.h"

#include <algorithm>

#include "engine/data/enum_names.h"
#include "game/data/config/upgrade_type.h"

namespace {

// Two digits that players read easily; small amounts stay whole.
double Rounded(double amount) {
    // 1234 has the step 100 and becomes 1200; 47 and 7 have the step 1. An amount between 0 and 1,
    // even 0 itself, comes out as 1.
    double step = std::pow(10, std::max(0., std::floor(std::log10(amount)) - 1));
    return std::max(1., std::round(amount / step) * step);
}

void CheckUpgrade(const UpgradeSource& upgrade, int stations) {
    auto type = ParseEnum<UpgradeType>(upgrade.What);
    if (!type) throw std::runtime_error("no upgrade does " + upgrade.What);
    bool needsStation = type == UpgradeType::stationSpeed || type == UpgradeType::productProfitMultiplier;
    // Kinds that act on one station need a number from 1; the others may have 0.
    if (upgrade.Station < int(needsStation) || upgrade.Station > stations)
        throw std::runtime_error(upgrade.What + " finds no station " + std::to_string(upgrade.Station));
}

}  // namespace

void ShopSource::Check() const {
    if (Stations.empty() || Levels < 1) throw std::runtime_error("a shop needs stations with levels");
    if (!Plots.empty() && PlotLevels.empty()) throw std::runtime_error("plots need their levels");
    for (const UpgradeSource& upgrade : Upgrades) {
        CheckUpgrade(upgrade, int(Stations.size()));
        // The count includes the upgrade itself, so a second match is a duplicate.
        if (upgrade.Key.empty() || std::ranges::count(Upgrades, upgrade.Key, &UpgradeSource::Key) > 1)
            throw std::runtime_error(upgrade.What + " needs a key of its own, not \"" + upgrade.Key + '"');
    }
}

double ShopSource::UnlockCost(int station) const {
    if (Stations[station].Unlock > 0) return Stations[station].Unlock;
    return station == 0 ? 0 : Rounded(Unlock.First * std::pow(Unlock.Station, station - 1));
}

double ShopSource::LevelCost(int station, int level) const {
    // The level is the one to leave: at station 0, level 1 costs the first amount and leads to
    // level 2.
    return Rounded(Cost.First * std::pow(Cost.Station, station) * std::pow(Cost.Level, level - 1));
}

double ShopSource::ProductValue(int station, int level) const {
    auto reached =
        std::ranges::count_if(Milestones, [&](auto& m) { return 1 < m.Level && m.Level <= level; });
    return Rounded(Value.First * std::pow(Value.Station, station) * std::pow(Value.Level, level - 1) *
                   std::pow(Value.Milestone, reached));
}

double ShopSource::PlotCost(int plot, int level) const {
    const PlotSource& source = Plots[plot];
    return level == 1 ? source.Unlock : Rounded(source.Cost.First * std::pow(source.Cost.Level, level - 2));
}

double ShopSource::UpgradeCost(int upgrade) const {
    // The price hangs on the place in the list, so moving an upgrade changes what it costs.
    return Rounded(Upgrade.First * std::pow(Upgrade.Level, upgrade));
}
