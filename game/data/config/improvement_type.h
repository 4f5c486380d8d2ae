#pragma once

// What an improvement raises in the whole game.
enum class ImprovementType {
    TipChance,
    AdBoostValue,
    InvestorGems,
    OfflineTime,
    AdBonusDuration,
    TipMultiplier,
    OfflineEarnings,
    InvestorAmount,
    CustomerSpeed,
    StartingCash
};
