#pragma once

#include "game/data/config/crate_skin.h"

class Image;
class SpriteRenderer;

// Gives a crate its look, as one icon or in its parts, in the world or in the interface. A layout names only
// the parts that it has.
class SkinnedCrateIcon : public BaseComponent {
public:
    static void Layout(Describe<SkinnedCrateIcon> d);

    Ref<::CrateSkinsPrefab> CrateSkinsPrefab;  // without one, the looks that all crates share
    CrateSkinType SkinType = CrateSkinType::Crate1;
    Ref<SpriteRenderer> LidSpriteRenderer, BodySpriteRenderer, BackWallSpriteRenderer,
        HighlightSpriteRenderer;
    Ref<Image> IconImage, LidImage, BodyImage, BackWallImage, HighlightImage;
    Ref<Object> CenterBoxTransform;

    Ptr<const CrateSkin> Skin;

    // Nothing, and no change, for a look that nobody has drawn.
    Ptr<const CrateSkin> Refresh();
    void OnEnable() { Refresh(); }

private:
    void FillCenter();

    std::vector<Ref<Object>> SkinObjects;
};
