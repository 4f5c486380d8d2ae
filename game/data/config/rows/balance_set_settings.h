/*
 * Holds the balance document of several locations: the starting values of each, and tables of
 * values, stations, upgrades, plots and milestones beside them. Fields ties each document key to a
 * member, so a key can change only together with the documents. Once the set is read, ReadDocument
 * asks IsUsable whether to keep it.
 */
#pragma once

#include <string>
#include <vector>

#include "game/core/app_version.h"
#include "game/data/config/rows/balance_value_settings.h"
#include "game/data/config/rows/level_plot_setting.h"
#include "game/data/config/rows/milestone_setting.h"
#include "game/data/config/rows/product_station_setting.h"
#include "game/data/config/rows/upgrades_setting.h"

// What a location starts with.
struct BalanceLevelSettings {
    std::string BalanceLevelId;
    int MaxUpgrades = 0;
    int StartingMoney = 0;
    float CustomerRate = 0;
    int BaseOrderSize = 0;
    float BaseOrderSizeUpChance = 0;  // 0 to 1; 0 to 100 at a drive-through
    int NumUnlockedTables = 0;
    int NumCustomers = 0;
    int NumWorkers = 0;
    int NumWaitors = 0;
    int NumChefs = 0;
    int NumGardeners = 0;
    int NumCashiers = 0;
    std::string MainWorkerRole;

    static void Fields(auto& f) {
        using S = BalanceLevelSettings;
        f("id", &S::BalanceLevelId)("mu", &S::MaxUpgrades)("sm", &S::StartingMoney)("cr", &S::CustomerRate);
        f("bos", &S::BaseOrderSize)("bosu", &S::BaseOrderSizeUpChance)("nut", &S::NumUnlockedTables);
        // These keys are easily confused: "nc" is customers, "nch" chefs and "nwc" cashiers. All
        // of these members are int, so a swapped pair would still compile and load.
        f("nc", &S::NumCustomers)("nwo", &S::NumWorkers)("nwa", &S::NumWaitors)("nch", &S::NumChefs);
        f("ng", &S::NumGardeners)("nwc", &S::NumCashiers)("mwr", &S::MainWorkerRole);
    }
};

// The numbers of several locations, a document of its own.
struct BalanceSetSettings {
    std::string BalanceSetId;
    std::string VersionId;
    std::string RequiredGameVersion;
    // At least one entry is needed: ReadDocument returns null for a set without any.
    std::vector<BalanceLevelSettings> Levels;
    // One table serves the whole set, not one for each location. Its rows are levels, and the
    // entries of a row are products.
    BalanceValueSettings BalanceSettings;
    std::vector<ProductStationSetting> ProductStationSettings;
    std::vector<UpgradesSetting> UpgradeSettings;
    std::vector<LevelPlotSetting> LevelPlots;
    std::vector<MilestoneSetting> MilestoneSettings;

    // The oldest app that can play it.
    AppVersion RequiredVersion() const {
        // Text that can't be parsed gives a default AppVersion and no error.
        return AppVersion::Parse(RequiredGameVersion).value_or(AppVersion{});
    }

    // Whether the document has what a location needs.
    bool IsUsable() const { return !Levels.empty(); }

    static void Fields(auto& f) {
        using S = BalanceSetSettings;
        f("bk", &S::BalanceSetId)("v", &S::VersionId)("rv", &S::RequiredGameVersion)("levels", &S::Levels);
        f("balance", &S::BalanceSettings)("levelStations", &S::ProductStationSettings);
        f("levelUpgrades", &S::UpgradeSettings)("levelPlots", &S::LevelPlots);
        f("levelMilestones", &S::MilestoneSettings);
    }
};
