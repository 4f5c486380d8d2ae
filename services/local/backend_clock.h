#pragma once

#include "services/data_files.h"

// The time of the local backend. It is the device's date, as long as that can be believed and doesn't lie
// before a time that was told already, in this run or an earlier one. Otherwise it runs on from the last time
// told, so that a device with a wrong date neither locks its player out nor stops his timers.
class BackendClock {
public:
    explicit BackendClock(const DataFiles& files);

    // Seconds since 1970.
    int64_t Tell();

private:
    const DataFiles& files;
    double told;
    double toldAt;  // in seconds of this run
};
