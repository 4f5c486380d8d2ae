#pragma once

#include "tools/synth/recording.h"

// The echo of a small wooden shop, as one recording for another.
class Room {
public:
    static Recording Echo(const Recording& sound);
};
