#pragma once

// What a location upgrade does. Labels are named after the members.
enum class UpgradeType {
    workerMove,
    moreCustomers,
    stationSpeed,
    productProfitMultiplier,
    moreWorkers,
    allProfitMultiplier,
    moreWaitors,
    moreChefs,
    moreGardeners,
    trimSpeed,
    moreSeating,
    moreCashiers,
    baseOrderSize,
    plusOneOrderChance
};
