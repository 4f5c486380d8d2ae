#pragma once

#include "engine/draw/sprite.h"
#include "game/core/base_component.h"
#include "game/core/stored_template.h"
#include "game/data/config/crate_skin_type.h"

// How a crate is drawn. A layer without a picture stays as it was.
struct CrateSkin {
    CrateSkinType SkinType = CrateSkinType::Crate1;
    const Sprite* IconSprite = nullptr;
    const Sprite* LidSprite = nullptr;
    const Sprite* BodySprite = nullptr;
    const Sprite* BodyOpenSprite = nullptr;
    const Sprite* BackWallSprite = nullptr;
    Color HighlightColor;
    std::vector<StoredTemplate<Object>> CenterBoxPrefabs;  // placed at its centre

    bool IsManagerCrate() const {
        return SkinType == CrateSkinType::Manager1 || SkinType == CrateSkinType::Manager2;
    }
    static void Layout(Describe<CrateSkin> d);
};

// All crates, as the template "CrateSkins".
class CrateSkinsPrefab : public BaseComponent {
public:
    static void Layout(Describe<CrateSkinsPrefab> d) { d.Field("Skins", &CrateSkinsPrefab::Skins); }

    static Ref<CrateSkinsPrefab> Reference();
    // Null, with a warning, for a crate that nobody has drawn.
    Ptr<const CrateSkin> GetSkinByType(CrateSkinType skinType) const;
    static Ptr<const Sprite> Icon(CrateSkinType skinType);

    std::vector<CrateSkin> Skins;
};
