#pragma once

#include <optional>
#include <string_view>

#include "game/core/game_access.h"
#include "game/data/config/rows.h"
#include "game/data/config/rows/balance_set_settings.h"

// The part of a balance set that concerns one location.
struct LevelBalanceSettings {
    // The rows of one level of the set, or those of all levels when none is named. Values and milestones are
    // the whole set's.
    static LevelBalanceSettings Of(const BalanceSetSettings& set,
                                   std::optional<std::string_view> levelId = {});

    std::string VersionId;
    Ptr<const BalanceValueSettings> BalanceValues;
    Rows<ProductStationSetting> ProductStations;
    Rows<MilestoneSetting> MilestoneSettings;
    Rows<UpgradesSetting> Upgrades;
    Rows<LevelPlotSetting> PlotSettings;
    Ptr<const BalanceLevelSettings> LevelBalance;

    Ptr<const ProductStationSetting> FindStationById(int stationId) const;
    Ptr<const ProductStationSetting> FindProductStation(int productId) const;
    Ptr<const UpgradesSetting> FindUpgrade(std::string_view key) const;
};
