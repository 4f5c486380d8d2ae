#pragma once

// The orders that the player can sort his lists in.
struct StrainSortOptions {
    static constexpr const char *LowToHigh = "lth", *HighToLow = "htl";
};
using ManagerSortOptions = StrainSortOptions;
using EventStrainSortOptions = StrainSortOptions;
