/*
 * Finds a tournament's skin by its id among the stored layouts and hands out its icons and point
 * names. Having no skin is a normal result, when no tournament counts as current or no template
 * has its id, so callers must check for null or use PointIconOr.
 */
#include "game/goals/tournament_skin.h"

#include "engine/draw/image.h"
#include "engine/object/layouts.h"
#include "game/core/asset_manager.h"
#include "game/data/config/rows/tournament_event_setting.h"
#include "game/data/config/texts/translated.h"
#include "game/goals/tournament_event_manager.h"

void TournamentSkin::Layout(Describe<TournamentSkin> d) {
    using S = TournamentSkin;
    d.Field("SkinId", &S::SkinId)
        .Field("BannerSprite", &S::BannerSprite)
        .Field("HUDIcon", &S::HUDIcon)
        .Field("PointIconSprite", &S::PointIconSprite)
        .Field("PointLabelSingular", &S::PointLabelSingular)
        .Field("PointLabelPlural", &S::PointLabelPlural);
}

// The stored English text is passed on as the key, so changing it in a layout also changes which
// translation is found.
std::string TournamentSkin::PointName() const { return Translated(PointLabelSingular); }

std::string TournamentSkin::PointsName() const { return Translated(PointLabelPlural); }

void TournamentSkin::ShowPointIcon(const std::vector<Ref<Image>>& images) const {
    // Entries must not be null here; the list is used as it comes.
    for (auto& image : images) image->SetSprite(PointIconSprite);
}

Ref<TournamentSkin> TournamentSkinManager::CurrentSkin() {
    // A finished tournament with rewards still to collect keeps its look, even if another is live
    // by then.
    auto tournament = TournamentEventManager::UncollectedOrLiveTournamentSetting();
    return tournament ? GetSkin(tournament->SkinId) : nullptr;
}

Ref<TournamentSkin> TournamentSkinManager::GetSkin(std::string_view skinId) {
    // Asks first whether the template exists, so an unknown id gives null instead of a lookup for
    // something that isn't there.
    return layouts().HasTemplate(skinId) ? layouts().Template(skinId)->Get<TournamentSkin>() : nullptr;
}

Ptr<const Sprite> TournamentSkinManager::PointIconOr(std::string_view spriteName) {
    // The named sprite stands in for a missing skin only; a skin's own icon is returned as it is,
    // even if null.
    if (auto skin = CurrentSkin()) return skin->PointIconSprite;
    return GameAccess::assetManager()->FindSprite(spriteName);
}
