/*
 * Gathers cash until a second has passed, stores the rate as a sample in a ring, and averages the
 * ring.
 */
#include "game/data/state/location_tracker_data.h"

#include <cmath>
#include <numeric>

#include "game/data/state/tracker_data.h"

namespace {

constexpr double SampleDuration = 1;

}  // namespace

Tracker::Tracker(const TrackerData& saved) : sampleIndex(std::max(0, saved.SampleIndex)) {
    // A saved list of another length is fine: extra samples are dropped and missing ones stay 0.
    for (size_t i = 0; i < std::min(saved.Samples.size(), samples.size()); ++i)
        if (std::isfinite(saved.Samples[i])) samples[i] = saved.Samples[i];
}

TrackerData Tracker::Save() const {
    TrackerData saved;
    saved.Samples = std::vector(samples.begin(), samples.end());
    saved.SampleSum = std::accumulate(samples.begin(), samples.end(), 0.0);
    saved.SampleIndex = sampleIndex;
    return saved;
}

void Tracker::LogDelta(double cash, double seconds) {
    cashGathered += cash;
    secondsGathered += seconds;
    if (secondsGathered < SampleDuration) return;
    // Sales of 6 after 0.4 seconds and 9 after 0.8 more give 15 / 1.2 = 12.5. The sixteenth sample
    // overwrites the first.
    samples[sampleIndex % samples.size()] = cashGathered / secondsGathered;
    ++sampleIndex;
    cashGathered = secondsGathered = 0;
}

double Tracker::MovingAverage() const {
    // Empty slots count as 0, so a single sample of 30 averages 2.
    return std::accumulate(samples.begin(), samples.end(), 0.0) / samples.size();
}
