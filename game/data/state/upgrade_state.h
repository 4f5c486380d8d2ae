#pragma once

#include "game/data/state/saved_record.h"

struct Sprite;
struct UpgradesSetting;

// An upgrade of a location, which is bought once.
class UpgradeState : public SavedRecord {
public:
    explicit UpgradeState(std::string_view key = {}) : Key(key) {}

    OrNull<std::string> Key;
    bool Unlocked = false;

    static void Fields(auto& f) { f("k", &UpgradeState::Key)("u", &UpgradeState::Unlocked); }

    // Its row at the current location.
    Ptr<const UpgradesSetting> UpgradeSetting() const;
    bool CanAfford() const;
    // It brings one of the decorations that the current shop has.
    bool HasValidDecorationAssociation() const;
    // The decoration as it will look and, smaller, what else the upgrade does.
    Ptr<const Sprite> UpgradeIcon() const;
    Ptr<const Sprite> SpriteSecondaryUpgradeIcon() const;

    // Does at the current location what the upgrade is for; the caller has seen to the price.
    void ApplyUpgrade() const;
};
