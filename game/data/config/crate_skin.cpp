/*
 * Describes the fields of a crate's look for its template and finds a look by crate type. The
 * lookups go through the one prefab that Reference fetches by name.
 */
#include "game/data/config/crate_skin.h"

#include "engine/data/enum_names.h"
#include "engine/log.h"
#include "game/core/asset_manager.h"

void CrateSkin::Layout(Describe<CrateSkin> d) {
    d.Field("SkinType", &CrateSkin::SkinType)
        .Field("IconSprite", &CrateSkin::IconSprite)
        .Field("LidSprite", &CrateSkin::LidSprite)
        .Field("BodySprite", &CrateSkin::BodySprite)
        .Field("BodyOpenSprite", &CrateSkin::BodyOpenSprite)
        .Field("BackWallSprite", &CrateSkin::BackWallSprite)
        .Field("HighlightColor", &CrateSkin::HighlightColor)
        .Field("CenterBoxPrefabs", &CrateSkin::CenterBoxPrefabs);
}

Ref<CrateSkinsPrefab> CrateSkinsPrefab::Reference() {
    return assetManager()->FindPrefab<CrateSkinsPrefab>("CrateSkins");
}

// The first skin of this type counts. The result points into Skins, so it is good only while that
// vector stays unchanged.
Ptr<const CrateSkin> CrateSkinsPrefab::GetSkinByType(CrateSkinType skinType) const {
    auto skin = std::ranges::find(Skins, skinType, &CrateSkin::SkinType);
    if (skin != Skins.end()) return &*skin;
    LogWarning("Failed to find skin for crate: " + EnumName(skinType));
    return nullptr;
}

// Null means either that the crate has no skin or that its skin has no icon.
Ptr<const Sprite> CrateSkinsPrefab::Icon(CrateSkinType skinType) {
    auto skin = Reference()->GetSkinByType(skinType);
    return skin ? skin->IconSprite : nullptr;
}
