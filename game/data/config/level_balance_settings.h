/*
 * Bundles pointers to the balance rows of stations, milestones, upgrades and plots with lookups by
 * id or key. It owns none of these rows, so they must outlive it.
 */
#pragma once

#include "game/core/game_access.h"
#include "game/data/config/balance_set_settings.h"
#include "game/data/config/rows.h"

// The part of a balance set that concerns one location.
struct LevelBalanceSettings {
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
