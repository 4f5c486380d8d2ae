/*
 * Dresses a crate in the skin that SkinType selects. Refresh finds the skin, hands its sprites and
 * highlight colour to whichever images and renderers the layout has, and lets FillCenter rebuild
 * the objects inside the crate. It runs whenever the component is enabled, so a new SkinType shows
 * only after that or after a call to Refresh.
 */
#include "game/rewards/skinned_crate_icon.h"

#include "engine/data/enum_names.h"
#include "engine/draw/image.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/log.h"

namespace {

void ShowPart(const Sprite* sprite, Ref<Image> image, Ref<SpriteRenderer> renderer) {
    // A part without a sprite in the skin keeps the one it had.
    if (sprite && image) image->SetSprite(sprite);
    if (sprite && renderer) renderer->SetSprite(sprite);
}

}  // namespace

void SkinnedCrateIcon::Layout(Describe<SkinnedCrateIcon> d) {
    using S = SkinnedCrateIcon;
    d.Field("CrateSkinsPrefab", &S::CrateSkinsPrefab)
        .Field("SkinType", &S::SkinType)
        .Field("LidSpriteRenderer", &S::LidSpriteRenderer)
        .Field("BodySpriteRenderer", &S::BodySpriteRenderer)
        .Field("BackWallSpriteRenderer", &S::BackWallSpriteRenderer)
        .Field("HighlightSpriteRenderer", &S::HighlightSpriteRenderer)
        .Field("IconImage", &S::IconImage)
        .Field("LidImage", &S::LidImage)
        .Field("BodyImage", &S::BodyImage)
        .Field("BackWallImage", &S::BackWallImage)
        .Field("HighlightImage", &S::HighlightImage)
        .Field("CenterBoxTransform", &S::CenterBoxTransform);
}

Ptr<const CrateSkin> SkinnedCrateIcon::Refresh() {
    // The leading colons reach the class, which the member of the same name hides here.
    if (!CrateSkinsPrefab) CrateSkinsPrefab = ::CrateSkinsPrefab::Reference();
    if (!CrateSkinsPrefab) return nullptr;
    Skin = CrateSkinsPrefab->GetSkinByType(SkinType);
    if (!Skin) {
        LogWarning("Unable to find skin by type: " + EnumName(SkinType));
        return nullptr;
    }
    ShowPart(Skin->LidSprite, LidImage, LidSpriteRenderer);
    ShowPart(Skin->BodySprite, BodyImage, BodySpriteRenderer);
    ShowPart(Skin->BackWallSprite, BackWallImage, BackWallSpriteRenderer);
    if (HighlightImage) HighlightImage->SetColor(Skin->HighlightColor);
    if (HighlightSpriteRenderer) HighlightSpriteRenderer->SetColor(Skin->HighlightColor);
    if (IconImage) IconImage->SetSprite(Skin->IconSprite);
    FillCenter();
    return Skin;
}

// Reads Skin unchecked, so it may run only after Refresh has found one.
void SkinnedCrateIcon::FillCenter() {
    // Refresh can run many times; without this the copies of each run would pile up in the crate.
    for (Ref<Object> made : std::exchange(SkinObjects, {}))
        if (made) made->DestroyNow();
    if (!CenterBoxTransform) return;
    for (auto& prefab : Skin->CenterBoxPrefabs)
        SkinObjects.push_back(&Copy(*prefab.Find(), *CenterBoxTransform));
}
