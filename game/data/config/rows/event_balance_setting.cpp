/*
 * Picks an event's one-time chests, finds a reward by its key, and presents the event's numbers in
 * the form of a location's settings. That form is built at the first request and reused
 * afterwards. The chests and the reward are pointers into the event's own lists, so they hold only
 * while those lists stay unchanged.
 */
#include "game/data/config/rows/event_balance_setting.h"

#include <algorithm>

#include "game/data/config/loading/kept.h"

Rows<CrateScheduleSetting> EventBalanceSetting::OneTimeFreeEventChestSchedule() const {
    Rows<CrateScheduleSetting> oneTime;
    for (const CrateScheduleSetting& crate : FreeEventChestSchedule)
        if (crate.IsOneTime) oneTime.push_back(&crate);
    return oneTime;
}

Ptr<const EventRewardSetting> EventBalanceSetting::FindEventReward(std::string_view rewardKey) const {
    auto found = std::ranges::find(EventRewardSettings, rewardKey, &EventRewardSetting::Key);
    return found == EventRewardSettings.end() ? nullptr : &*found;
}

const LevelBalanceSettings& EventBalanceSetting::GetLevelBalanceSettings() const {
    if (levelBalance) return *levelBalance;

    // Members not copied below keep their defaults, such as 0 for StartingMoney.
    BalanceLevelSettings level;
    level.MaxUpgrades = MaxUpgrades;
    level.CustomerRate = CustomerRate;
    level.BaseOrderSize = BaseOrderSize;
    level.BaseOrderSizeUpChance = BaseOrderSizeUpChance;
    level.NumUnlockedTables = NumUnlockedTables;
    level.NumCustomers = NumCustomers;
    level.NumWorkers = NumWorkers;
    level.NumWaitors = NumWaiters;
    level.NumCashiers = NumCashiers;
    level.NumChefs = NumChefs;
    level.NumGardeners = NumGardeners;
    level.MainWorkerRole = MainWorkerRole;

    LevelBalanceSettings view = LevelBalanceSettings::Of(*this);
    // Both objects go to Keep because pointers to them outlast this call; pointers to the locals
    // would dangle.
    view.LevelBalance = &Keep(std::move(level));
    levelBalance = &Keep(std::move(view));
    return *levelBalance;
}
