/*
 * Looks up the colour of a rarity, puts the component's own alpha on it and hands it to an image,
 * a label and a sprite, whichever of them are set.
 */
#include "game/ui/rarity_color_setter.h"

#include "engine/draw/image.h"
#include "engine/draw/sprite_renderer.h"
#include "game/data/config/rarity_looks.h"
#include "game/ui/ui_label.h"

void RarityColorSetter::Layout(Describe<RarityColorSetter> d) {
    using R = RarityColorSetter;
    d.Field("Rarity", &R::Rarity)
        .Field("Image", &R::Image)
        .Field("SpriteView", &R::SpriteView)
        .Field("Label", &R::Label)
        .Field("ColorAlpha", &R::ColorAlpha);
}

void RarityColorSetter::Refresh() {
    // Looked up anew in each call, so a changed Rarity or ColorAlpha shows after the next Refresh.
    Color color = RarityColors::Lookup(Rarity).WithAlpha(ColorAlpha);
    if (Image) Image->SetColor(color);
    if (Label) Label->SetColor(color);
    if (SpriteView) SpriteView->SetColor(color);
}
