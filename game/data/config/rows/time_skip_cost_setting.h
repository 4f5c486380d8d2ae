#pragma once

#include <string>

// The price in gems of skipping a wait within a band of lengths.
struct TimeSkipCostSetting {
    std::string Key;
    double MinSeconds = 0;
    double MaxSeconds = 0;
    double MinGemTarget = 0;
    double MaxGemTarget = 0;

    static void Fields(auto& f) {
        using S = TimeSkipCostSetting;
        f("k", &S::Key)("miS", &S::MinSeconds)("maS", &S::MaxSeconds)("miG", &S::MinGemTarget);
        f("maG", &S::MaxGemTarget);
    }
};
