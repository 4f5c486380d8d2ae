#pragma once

#include "services/data_files.h"

#include <cstdint>
#include <map>
#include <optional>

// The time that the local backend tells its game: the device's date, as long as that can be believed. It may
// be three years ahead of the game when that starts, and one while it runs; beyond that, the run before must
// have met it too. A game that is ahead of the date, since that was wrong once, goes on by what passes on the
// device. So a wrong date brings or costs its player one absence at most.
class BackendClock {
public:
    // Of the one game: others that share its backend may have another date.
    explicit BackendClock(const DataFiles& files);

    // Seconds since 1970; never less than the game's own clock tells.
    int64_t Tell(int64_t gameTime);

private:
    double TimeByDates(double today);
    std::string Text() const;

    const DataFiles& files;
    double told = 0;               // the last time told
    std::optional<double> toldAt;  // in seconds of this run
    // What was told at the device's date at the last look, and at others that it has left: a machine may
    // begin each day with an old date, until the net sets it.
    std::map<double, double> times;
    double lastDate = 0, dateOfFormerRun;
};
