#pragma once

#include <string>

#include "engine/data/or_null.h"

// Whether the player takes part in one version of a test.
struct TestGroupData {
    OrNull<std::string> TestId;
    int Version = 0;
    bool IsAssigned = false;

    static void Fields(auto& f) {
        using S = TestGroupData;
        f("TestId", &S::TestId)("Version", &S::Version)("IsAssigned", &S::IsAssigned);
    }
};
