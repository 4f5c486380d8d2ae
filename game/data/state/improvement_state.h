#pragma once

#include "game/data/state/saved_record.h"

// An improvement from the stash: unlocked and levelled up with gems, good for the whole game.
class ImprovementState : public SavedRecord {
public:
    explicit ImprovementState(std::string_view key = {}) : Key(key) {}

    OrNull<std::string> Key;
    int Level = 1;
    bool IsUnlocked = false;

    static void Fields(auto& f) {
        using S = ImprovementState;
        f("k", &S::Key)("l", &S::Level)("un", &S::IsUnlocked);
    }
};
