#pragma once

#include <array>

#include "game/data/config/rarity_levels.h"
#include "game/data/state/saved_record.h"

enum class EquipmentModifierType;
struct EquipmentLevelSetting;
struct EquipmentSetting;

// One piece of gear or one strain that someone owns. Equal pieces are told apart by their instance ids.
class EquipmentState : public SavedRecord {
public:
    // One thing that the piece does, how strongly, and how strongly after a merge.
    struct Effect {
        EquipmentModifierType Modifier{};
        float Value = 0, NextValue = 0;
    };

    static constexpr int PiecesInMerge = 3;

    OrNull<std::string> Key;
    RarityLevels Rarity = RarityLevels::Common;
    int InstanceId = 0;  // 0: none yet

    static void Fields(auto& f) {
        using S = EquipmentState;
        f("k", &S::Key)("r", &S::Rarity)("iid", &S::InstanceId);
    }

    // Nothing for an empty key.
    static Shared<EquipmentState> InitializeNew(std::string_view key, RarityLevels rarity);
    // An id that no other piece of the current inventory has.
    void AssignInstanceId();

    Ptr<const EquipmentSetting> Setting() const;
    Ptr<const EquipmentLevelSetting> CurrentLevel() const;
    Ptr<const EquipmentLevelSetting> NextLevelSetting() const;
    // Three equal pieces merge into the next rarity, up to a legendary one.
    RarityLevels NextRarity() const;
    bool MaxLevelReached() const;
    bool CanLevel() const;

    bool IsEquipped() const;
    bool IsRecommended() const { return false; }
    std::string RarityDisplayName() const;

    // What players are told of it. Those that it doesn't have, or that are of no use here, are None.
    std::array<Effect, 3> Effects() const;
    // What the piece adds to `otherwise` by its modifiers of that type; never below 0.
    float GetModifierValue(EquipmentModifierType type, float otherwise = 0) const;
};
