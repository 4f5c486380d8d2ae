/*
 * Looks up the material and font of each text by name, once at Start, and puts the found ones in;
 * a text keeps whatever has no match.
 */
#include "game/ui/font_material_reinitializer.h"

#include "engine/text/font.h"
#include "engine/text/text_renderer.h"
#include "game/core/asset_manager.h"

void FontMaterialReinitializer::Start() {
    auto assets = assetManager();
    if (!assets) return;
    for (TextRenderer* text : AllBelow<TextRenderer>(true)) {
        if (text->material())
            if (auto material = assets->FindMaterial(text->material()->Name)) text->SetMaterial(material);
        if (auto font = assets->FindFontSDF(text->font()->Name)) text->SetFont(font);
    }
}
