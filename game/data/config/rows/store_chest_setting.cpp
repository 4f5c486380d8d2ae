/*
 * Takes a store chest's icon from the crate skins by its crate type.
 */
#include "game/data/config/rows/store_chest_setting.h"

#include "game/data/config/crate_skin.h"

Ptr<const Sprite> StoreChestSetting::IconSprite() const { return CrateSkinsPrefab::Icon(CrateType); }
