#pragma once

// Popups that the player hasn't asked for: they wait their turn.
class Announcements {
public:
    // Off where the game is played by a program, which would only stumble over them.
    static inline bool AreWanted = true;

    // No popup is up, no goal is being celebrated, and the clock isn't about to jump.
    static bool IsScreenFree();
};
