#pragma once

#include <atomic>
#include <string>

// The backend's sign-in service beside the game's own backend.
class FirebaseManager {
public:
    // Set by the service's own thread once it can be used.
    static inline std::atomic<bool> Ready = false;
    // What an event of the mobile analytics service can hold.
    static constexpr int MaxEventProperties = 25;
};
