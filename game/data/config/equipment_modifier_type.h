/*
 * Names the kinds of improvement that worn gear can give. None comes first and is therefore 0, the
 * value of a zero-initialized modifier.
 */
#pragma once

// What a worn gear item improves.
enum class EquipmentModifierType {
    None,
    MoveSpeed,
    MoveSpeedGlobal,
    MoveSpeedCustomer,
    ProductionSpeed,
    ProductionSpeedGlobal,
    InstantComplete,
    TipRate,
    TipAmount,
    PerfectChance,
    PerfectChanceGlobal,
    WorkstationCost,
    SellValue,
    PerfectTrimChance,
    PerfectValue,
    HarvestSpeed,
    InstantHarvest,
    OfflineEarnSpeed,
    OfflineEarnMax,
    DoubleBud,
    EfficientMerge,
    CustomerExtraOrderChance
};
