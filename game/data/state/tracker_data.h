#pragma once

#include <vector>

#include "engine/data/or_null.h"

// The last samples of a location's income, as they are saved.
struct TrackerData {
    OrNull<std::vector<double>> Samples;
    double SampleSum = 0;
    int SampleIndex = 0;  // samples logged so far
    float SampleDuration = 0;

    int SampleCount() const { return int(Samples.size()); }

    static void Fields(auto& f) {
        using S = TrackerData;
        f("s", &S::Samples)("ss", &S::SampleSum)("si", &S::SampleIndex)("sd", &S::SampleDuration);
    }
};
