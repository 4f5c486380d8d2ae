#pragma once

#include "game/data/state/saved_record.h"

// An upgrade of a location, which is bought once.
class UpgradeState : public SavedRecord {
public:
    explicit UpgradeState(std::string_view key = {}) : Key(key) {}

    OrNull<std::string> Key;
    bool Unlocked = false;

    static void Fields(auto& f) { f("k", &UpgradeState::Key)("u", &UpgradeState::Unlocked); }
};
