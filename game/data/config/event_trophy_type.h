/*
 * Keeps trophy types as plain text, with static functions that derive the rest from such a name.
 */
#pragma once

#include <string>
#include <string_view>

#include "game/data/config/crate_skin_type.h"

// The trophies of events, as documents name them.
struct EventTrophyType {
    // GetOrder compares with these letter for letter, so a changed spelling turns the trophy into
    // an unknown one.
    static constexpr const char *None = "None", *Trophy1 = "Trophy1", *Trophy2 = "Trophy2",
                                *Trophy3 = "Trophy3", *Trophy4 = "Trophy4";

    static std::string GetName(std::string_view trophyType);
    static int GetOrder(std::string_view trophyType);
    static CrateSkinType GetCrateType(std::string_view trophyType);
    static bool IsTrophyCrate(CrateSkinType crateSkin);
};
