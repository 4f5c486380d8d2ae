/*
 * Carries one component's state over to other pictures: an alpha to the sprites and texts below
 * it, and a picture's look to a grey copy that is matched to it again at every update.
 */
#include "game/ui/fading.h"

#include "engine/draw/sprite_renderer.h"
#include "engine/text/text_renderer.h"

void SpriteGroupAlpha::SetAlpha(float alpha) {
    _alpha = alpha;
    for (SpriteRenderer* sprite : AllBelow<SpriteRenderer>(true)) sprite->SetAlpha(alpha);
    for (TextRenderer* text : AllBelow<TextRenderer>(true)) text->SetAlpha(alpha);
}

void UsingRectMask::Update() {
    if (!image) return;
    Image& grey = GreyImage();
    grey.SetSprite(image->sprite());
    grey.SetFill(image->Fill());
    grey.Method = image->Method;
    grey.Stretch = image->Stretch;
    grey.SetColor(image->color().WithAlpha(image->Alpha() * std::clamp(grayAmount, 0.f, 1.f)));
}

Image& UsingRectMask::GreyImage() {
    constexpr const char* name = "Grey Copy";
    // The copy is found again by its name, so it is built once and a second child of that name
    // must not exist.
    if (Ref<Object> made = image->object().Child(name)) return *made->Get<Image>();
    Object& copy = image->object().AddChild(name);
    copy.SetIndex(0);
    copy.AddRect().SetAnchors({0, 0}, {1, 1});
    copy.rect().SetOffsets({}, {});
    auto& grey = copy.Add<Image>();
    grey.SetMaterial(FindMaterial("Greyscale"));
    grey.Hits = false;
    return grey;
}
