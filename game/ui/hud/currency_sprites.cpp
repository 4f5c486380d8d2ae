/*
 * Dresses an object's image and sprite renderer with the sprite that the subclass's CurrentSprite
 * picks, at the start and, if RefreshOnLocationChange is set, at each change of location. Cash
 * depends on the location; the other two ask CurrencySkin directly.
 */
#include "game/ui/hud/currency_sprites.h"

#include "engine/draw/image.h"
#include "engine/draw/sprite_renderer.h"
#include "game/core/asset_manager.h"
#include "game/core/game_events.h"
#include "game/data/config/currency_skin.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/state/game_state.h"
#include "game/events/event_manager.h"

void CurrencyIcon::Start() {
    Refresh();
    if (RefreshOnLocationChange) GameEvents::OnLocationChanged.Add(this, &CurrencyIcon::Refresh);
}

void CurrencyIcon::Refresh() {
    Ptr<const Sprite> sprite = CurrentSprite();
    if (!sprite) return;
    // Without an asset manager the sprite is used as it was picked.
    if (auto assets = assetManager()) sprite = assets->LateBindSprite(*sprite);
    if (auto image = Get<Image>()) image->SetSprite(sprite);
    if (auto renderer = Get<SpriteRenderer>()) renderer->SetSprite(sprite);
}

Ptr<const Sprite> CurrencySprite::CurrentSprite() const {
    const std::string& id = LocationId.empty() ? gameState()->CurrentLocationId : LocationId;
    // A named picture goes before the icon, at events and in the main game alike.
    if (!Picture.empty()) return CurrencySkin::CashSpriteAt(id, Picture);
    if (EventManager::IsEventId(id)) {
        auto skin = CurrencySkin::Of(id);
        // A missing skin gives null, so Refresh keeps the old icon.
        return skin ? skin->Currency : nullptr;
    }
    auto settings = gameSettingsManager()->FindLevelSettings(id);
    return settings ? settings->CashIconSprite() : nullptr;
}

Ptr<const Sprite> TokinSprite::CurrentSprite() const { return CurrencySkin::TokinSprite(); }
Ptr<const Sprite> SkillPointIconSprite::CurrentSprite() const { return CurrencySkin::ResearchPointSprite(); }
