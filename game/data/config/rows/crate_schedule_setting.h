#pragma once

#include <string>

#include "game/data/config/crate_skin_type.h"

// A free crate and the time until it is ready. New players get the one-time crates first, then the others
// come again and again.
struct CrateScheduleSetting {
    int Index = 0;  // counts from 1
    std::string BalanceKey;
    CrateSkinType CrateType = CrateSkinType::Crate1;
    std::string LootBoxIdOverride;  // empty for the box of its look
    double CooldownTime = 0;        // seconds since the last one was taken
    bool IsOneTime = false;

    static void Fields(auto& f) {
        using S = CrateScheduleSetting;
        f("i", &S::Index)("bk", &S::BalanceKey)("ct", &S::CrateType)("lb", &S::LootBoxIdOverride);
        f("t", &S::CooldownTime)("ot", &S::IsOneTime);
    }
};
