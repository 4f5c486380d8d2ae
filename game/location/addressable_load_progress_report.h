#pragma once

#include <cstdint>

// How far the loading of a location's skin has come.
struct AddressableLoadProgressReport {
    bool Completed = false, HasError = false;
    float Progress = 0;  // to 1
    int64_t DownloadSizeBytes = 0;

    // Of a skin that came with the game, or didn't.
    static AddressableLoadProgressReport Local(bool isThere) { return {true, !isThere, 1, 0}; }

    bool LoadSuccess() const { return Completed && !HasError; }
    bool StillLoading() const { return !Completed; }
};
