/*
 * Describes a crate in the store by its gem cost, loot box id and skin, read through short keys.
 */
#pragma once

#include <string>

#include "engine/object/ref.h"
#include "game/data/config/crate_skin_type.h"

struct Sprite;

// A crate sold for gems.
struct StoreChestSetting {
    std::string Key;
    std::string Name;
    std::string Title;
    // Also picks the icon, since the row has no sprite name; a row that leaves it out keeps
    // Crate1.
    CrateSkinType CrateType = CrateSkinType::Crate1;
    std::string LootBoxId;
    int GemCost = 0;
    int UniqueStrainLimit = 0;
    bool ShowInStore = false;

    Ptr<const Sprite> IconSprite() const;

    static void Fields(auto& f) {
        using S = StoreChestSetting;
        f("k", &S::Key)("nm", &S::Name)("t", &S::Title)("c", &S::CrateType)("lb", &S::LootBoxId);
        f("g", &S::GemCost)("sl", &S::UniqueStrainLimit)("is", &S::ShowInStore);
    }
};
