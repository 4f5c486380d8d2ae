/*
 * Builds a view of a balance set, narrowed to one level if asked, and finds single rows in it. The
 * view copies no rows: it holds pointers into the set, so the set must outlive it and its row
 * vectors must not change meanwhile. The Find methods search only what Of selected.
 */
#include "game/data/config/rows/level_balance_settings.h"

#include <algorithm>

namespace {

template <class Row, class Member, class Key>
Ptr<const Row> Find(const Rows<Row>& rows, Member member, const Key& key) {
    // A linear search in which the first match wins, so a duplicate key hides later rows.
    auto found = std::ranges::find_if(rows, [&](const Row* row) { return row->*member == key; });
    return found == rows.end() ? nullptr : *found;
}

template <class Row>
Rows<Row> OfLevel(const std::vector<Row>& rows, std::optional<std::string_view> levelId) {
    Rows<Row> found;
    for (const Row& row : rows)
        if (!levelId || row.LevelId == *levelId) found.push_back(&row);
    return found;
}

}  // namespace

LevelBalanceSettings LevelBalanceSettings::Of(const BalanceSetSettings& set,
                                              std::optional<std::string_view> levelId) {
    LevelBalanceSettings view;
    view.BalanceValues = &set.BalanceSettings;
    view.ProductStations = OfLevel(set.ProductStationSettings, levelId);
    for (const MilestoneSetting& milestone : set.MilestoneSettings)
        view.MilestoneSettings.push_back(&milestone);
    view.Upgrades = OfLevel(set.UpgradeSettings, levelId);
    view.PlotSettings = OfLevel(set.LevelPlots, levelId);
    // Without a level the version stays empty and LevelBalance null. With one, set "a" of version
    // "3" gives "a.3", even when the level itself isn't found.
    if (levelId) {
        view.VersionId = set.BalanceSetId + "." + set.VersionId;
        auto level = std::ranges::find(set.Levels, *levelId, &BalanceLevelSettings::BalanceLevelId);
        if (level != set.Levels.end()) view.LevelBalance = &*level;
    }
    return view;
}

Ptr<const ProductStationSetting> LevelBalanceSettings::FindStationById(int stationId) const {
    // Ids of 0 or less mean no station, so they never match a row whose id was left at 0.
    return stationId <= 0 ? nullptr : Find(ProductStations, &ProductStationSetting::StationId, stationId);
}

Ptr<const ProductStationSetting> LevelBalanceSettings::FindProductStation(int productId) const {
    return productId <= 0 ? nullptr : Find(ProductStations, &ProductStationSetting::ProductId, productId);
}

Ptr<const UpgradesSetting> LevelBalanceSettings::FindUpgrade(std::string_view key) const {
    return key.empty() ? nullptr : Find(Upgrades, &UpgradesSetting::Key, key);
}
