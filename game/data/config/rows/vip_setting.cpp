/*
 * Finds the icon of a subscription design by its sprite name.
 */
#include "game/data/config/rows/vip_setting.h"

#include "game/core/asset_manager.h"

Ptr<const Sprite> VIPSetting::IconSprite() const { return assetManager()->FindSprite(Icon); }
