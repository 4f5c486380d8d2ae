/*
 * Fills a location's card from its settings and the player's state. The refresh runs on each
 * update, so a new location or prestige level shows without any event. It writes only to those
 * pieces that the layout has set.
 */
#include "game/ui/hud/location_info_component.h"

#include "engine/draw/image.h"
#include "engine/draw/sprite_renderer.h"
#include "game/core/asset_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/level_settings.h"
#include "game/data/config/texts/translated.h"
#include "game/data/state/game_state.h"
#include "game/data/state/grow_location_state.h"
#include "game/ui/ui_label.h"

void LocationInfoComponent::Layout(Describe<LocationInfoComponent> d) {
    using L = LocationInfoComponent;
    d.Field("LocationId", &L::LocationId)
        .Field("NameLabel", &L::NameLabel)
        .Field("PrestigeLevelLabel", &L::PrestigeLevelLabel)
        .Field("IconImage", &L::IconImage)
        .Field("IconSpriteRenderer", &L::IconSpriteRenderer)
        .Field("PrestigeAvailableBadge", &L::PrestigeAvailableBadge);
}

Ptr<const LevelSettings> LocationInfoComponent::LocationSettings() const {
    // Refresh relies on this: once it has settings there was a game state too, so it asks that
    // state for the location without another check.
    if (!gameState()) return nullptr;
    const std::string& here = gameState()->CurrentLocationId;
    return gameSettingsManager()->FindLevelSettings(LocationId.empty() ? here : LocationId);
}

void LocationInfoComponent::Refresh() {
    auto settings = LocationSettings();
    if (!settings) return;
    auto icon = assetManager()->FindSprite(settings->IconName);
    if (IconImage) IconImage->SetSprite(icon);
    if (IconSpriteRenderer) IconSpriteRenderer->SetSprite(icon);
    if (NameLabel) NameLabel->SetText(Translated(settings->Name));
    // A location with no state yet shows prestige level 1.
    auto state = gameState()->FindLocationState(settings->LocationId);
    if (PrestigeLevelLabel)
        PrestigeLevelLabel->SetText(std::to_string(state ? state->DisplayPrestigeLevel() : 1));
}
