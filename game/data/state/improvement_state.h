#pragma once

#include <string_view>

#include "game/data/state/saved_record.h"

struct ImprovementLevelSetting;
struct ImprovementSetting;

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

    Ptr<const ::ImprovementSetting> ImprovementSetting() const;
    Ptr<const ImprovementLevelSetting> CurrentLevel() const;
    Ptr<const ImprovementLevelSetting> NextLevel() const;
    bool MaxLevelReached() const { return !NextLevel(); }
    // What the next purchase brings; nothing when there is nothing to buy.
    Ptr<const ImprovementLevelSetting> LevelForSale() const;

    // Both take effect at once; the caller has seen to the price.
    void Unlock();
    void AddLevel();

private:
    void TakeEffect();
};
