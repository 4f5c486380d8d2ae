/*
 * Decides whether a sale runs now and for how much longer.
 */
#include "game/data/config/rows/sale_setting.h"

#include "game/data/config/period.h"

bool SaleSetting::IsLive() const {
    // A gem multiplier of 1 or less would add nothing, so such a sale does not count as live.
    bool isValid = SaleType != "GemsMultiplier" || Multiplier > 1;
    return isValid && Period{StartTimestamp, EndTimestamp}.IsNow();
}

int64_t SaleSetting::TimeRemaining() const {
    return IsLive() ? Period{StartTimestamp, EndTimestamp}.TimeRemaining() : 0;
}
