#pragma once

#include <array>
#include <optional>

struct TrackerData;

// The mean of the last 15 samples of what a location earned a second. A sample spans a second or more.
class Tracker {
public:
    Tracker() = default;
    explicit Tracker(const TrackerData& saved);
    TrackerData Save() const;

    // So much cash came in, so many seconds after the last.
    void LogDelta(double cash, double seconds);
    double MovingAverage() const;

private:
    std::array<double, 15> samples{};
    int sampleIndex = 0;  // samples logged so far
    double cashGathered = 0, secondsGathered = 0;
};

// How a location's income is measured in this run.
struct LocationTrackerData {
    ::Tracker Tracker;
    std::optional<double> LastCashUpdateTime;  // none since the arrival
    std::optional<double> BestProduction;      // of the station that makes the most
    std::optional<double> MaxCashDelta;        // a second
};
