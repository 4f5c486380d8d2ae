#pragma once

#include <cstdint>
#include <string>

#include "game/core/base_non_component.h"

// A group of players who get a variant of the game.
struct TestGroupSetting : BaseNonComponent {
    std::string TestId;
    float Odds = 0;  // percent
    int Version = 0;
    int NewPlayerOnly = 0;
    int64_t StartTimestamp = 0;
    int64_t EndTimestamp = 0;

    bool IsNewPlayerOnly() const { return NewPlayerOnly > 0; }
    bool IsLive() const;

    static void Fields(auto& f) {
        using S = TestGroupSetting;
        f("k", &S::TestId)("o", &S::Odds)("v", &S::Version)("np", &S::NewPlayerOnly);
        f("sts", &S::StartTimestamp)("ets", &S::EndTimestamp);
    }
};

// Puts one player into a test group or keeps him out.
struct TestGroupOverrideAssignmentSetting {
    std::string TestId;
    std::string HashedPlayerId;

    bool Assigned() const { return assigned == "y"; }

    static void Fields(auto& f) {
        using S = TestGroupOverrideAssignmentSetting;
        f("k", &S::TestId)("hp", &S::HashedPlayerId)("a", &S::assigned);
    }

private:
    std::string assigned;
};
