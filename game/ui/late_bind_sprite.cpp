/*
 * Replaces shown pictures by those the asset manager gives for them, again at each change of the
 * quality setting. One component sees to its own object, the other to the images and sprite
 * renderers below it.
 */
#include "game/ui/late_bind_sprite.h"

#include "engine/draw/image.h"
#include "engine/draw/sprite_renderer.h"
#include "game/core/asset_manager.h"
#include "game/core/game_events.h"

namespace {

void Bind(auto* shown) {
    auto assets = AssetManager::Instance();
    // Without an asset manager, or where no picture is set, things stay as they are.
    if (assets && shown && shown->sprite()) shown->SetSprite(assets->LateBindSprite(*shown->sprite()));
}

}  // namespace

void LateBindSprite::Start() {
    GameEvents::OnQualitySettingChanged.Add(this, &LateBindSprite::LateBindSprites);
}

void LateBindSprite::LateBindSprites() {
    Bind(Get<Image>().Get());
    Bind(Get<SpriteRenderer>().Get());
}

void LateBindAllSpriteChildren::Start() {
    GameEvents::OnQualitySettingChanged.Add(this, &LateBindAllSpriteChildren::LateBindChildren);
    LateBindChildren();
}

void LateBindAllSpriteChildren::LateBindChildren() {
    for (Image* image : AllBelow<Image>(true)) Bind(image);
    for (SpriteRenderer* renderer : AllBelow<SpriteRenderer>(true)) Bind(renderer);
}
