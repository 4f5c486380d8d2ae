/*
 * Holds one sale row, whose two timestamps and multiplier decide whether it is live.
 */
#pragma once

#include <cstdint>
#include <string>

#include "game/core/base_non_component.h"

// Days on which packs hold more gems.
struct SaleSetting : BaseNonComponent {
    std::string SaleId;
    // Neither IsLive nor TimeRemaining uses this; both work from the two timestamps.
    int DurationHours = 0;
    std::string SaleType;
    int PurchaseLimit = 0;
    int Multiplier = 0;
    int64_t StartTimestamp = 0;
    int64_t EndTimestamp = 0;

    bool IsLive() const;
    // Gives 0 whenever IsLive is false, so also before the start.
    int64_t TimeRemaining() const;

    static void Fields(auto& f) {
        using S = SaleSetting;
        f("i", &S::SaleId)("d", &S::DurationHours)("st", &S::SaleType)("l", &S::PurchaseLimit);
        f("m", &S::Multiplier)("sts", &S::StartTimestamp)("ets", &S::EndTimestamp);
    }
};
