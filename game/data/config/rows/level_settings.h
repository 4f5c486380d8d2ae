#pragma once

#include <string>

#include "game/core/base_non_component.h"
#include "game/data/config/level_balance_key.h"

struct BalanceLevelSettings;
struct LevelBalanceSettings;
struct Sprite;

// A location: its name, looks and reward, and where its numbers stand.
struct LevelSettings : BaseNonComponent {
    std::string LocationId;
    std::string Name;
    std::string BalanceId;
    float BalanceModifier = 0;
    std::string IconName;
    std::string CityIcon;
    std::string CityName;
    std::string SkinId;
    std::string RewardLootBoxId;

    LevelBalanceKey BalanceKey() const { return {BalanceId}; }
    Ptr<const LevelBalanceSettings> BalanceSettings() const;

    // From the location's balance; 0 or empty while there is none.
    float CustomerRate() const;
    int StartingMoney() const;
    int BaseOrderSize() const;
    float BaseOrderSizeUpChance() const;
    int NumUnlockedTables() const;
    int NumCustomers() const;
    int NumWorkers() const;
    int NumWaitors() const;
    int NumChefs() const;
    int NumGardeners() const;
    int NumCashiers() const;
    std::string MainWorkerRole() const;
    int MaxUpgrades() const;

    // Whether coming here from the previous location is a move to another city.
    bool IsNewCity() const;
    static std::string CashIconName() { return "Icon-Cash"; }
    static std::string CashStackIconName() { return "Cash-Offer"; }
    Ptr<const Sprite> CashIconSprite() const;
    Ptr<const Sprite> CashStackIconSprite() const;

    static void Fields(auto& f) {
        using S = LevelSettings;
        f("id", &S::LocationId)("n", &S::Name)("bid", &S::BalanceId)("bmo", &S::BalanceModifier);
        f("ico", &S::IconName)("ci", &S::CityIcon)("cn", &S::CityName)("s", &S::SkinId);
        f("rwlb", &S::RewardLootBoxId);
    }
};
