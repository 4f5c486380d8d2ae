#pragma once

#include "engine/draw/drawable.h"
#include "engine/draw/sorting.h"
#include "engine/draw/sprite.h"

// Shows a sprite at its object's place.
class SpriteRenderer : public Drawable, public Sorted {
public:
    static void Layout(Describe<SpriteRenderer> d) {
        d.Field("Sprite", &SpriteRenderer::shown)
            .Field("FlipX", &SpriteRenderer::FlipX)
            .Field("FlipY", &SpriteRenderer::FlipY)
            .Field("Size", &SpriteRenderer::Size)
            .Field("Tiled", &SpriteRenderer::Tiled);
        SortedLayout(d);
    }

    const Sprite* sprite() const { return shown; }
    void SetSprite(const Sprite* sprite) { shown = sprite; }

    bool FlipX = false, FlipY = false;
    // Other than the sprite's own: stretched between its borders, or tiled.
    std::optional<Vec2> Size;
    bool Tiled = false;

    // What it covers around its object's place.
    Box LocalBox() const;

    Box WorldBox() const override;
    bool Shows() const override { return shown; }
    const Sorted* OwnPlace() const override { return this; }
    void Draw(Painter& painter) const override;

private:
    const Sprite* shown = nullptr;
};
