#pragma once

#include "services/data_files.h"

// The time of the local backend. It is the device's date, as long as that can be believed and doesn't lie
// before a time that was told already, in this run or an earlier one. Otherwise it goes on from the last time
// told, by what has passed on the device since: a date that was wrong once costs its player one absence at
// most.
class BackendClock {
public:
    explicit BackendClock(const DataFiles& files);

    // Seconds since 1970.
    int64_t Tell();

private:
    std::string Text() const;

    const DataFiles& files;
    double told = 0, date = 0;  // the last time told, and the device's date then
    double toldAt;              // in seconds of this run
};
