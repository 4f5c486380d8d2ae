#pragma once

#include "engine/draw/cells.h"
#include "engine/draw/drawable.h"
#include "engine/draw/material.h"

// How a partly filled image grows: from its left edge, or like a clock from the top.
enum class FillMethod { Horizontal, Radial };

// A sprite that fills the rectangle of an interface element. One with borders is stretched between them; any
// other keeps its shape, unless told to stretch.
class Image : public Drawable {
public:
    static void Layout(Describe<Image> d) {
        d.Field("Sprite", &Image::shown)
            .Field("Material", &Image::look)
            .Field("Fill", &Image::fill)
            .Field("FillMethod", &Image::Method)
            .Field("Stretch", &Image::Stretch)
            .Field("Hits", &Image::Hits);
    }

    const Sprite* sprite() const { return shown; }
    void SetSprite(const Sprite* sprite);
    // "Greyscale", or null for its own colours.
    const Material* material() const { return look; }
    void SetMaterial(const Material* material) { look = material; }
    // 0 to 1.
    float Fill() const { return fill; }
    void SetFill(float part);

    FillMethod Method = FillMethod::Horizontal;
    bool Stretch = false;
    bool Hits = true;  // whether touches end here

    // That of its sprite.
    Vec2 PreferredSize(float width) const override;
    void Wake() { object().AddRect(); }
    Box WorldBox() const override;
    bool Shows() const override { return shown && fill > 0; }
    bool TakesHits() const override { return Hits; }
    void Draw(Painter& painter) const override;

private:
    Box DrawnBox() const;
    void DrawSector(Painter& painter, Texture& page, Vec2 centre, const Cell& cell) const;

    const Sprite* shown = nullptr;
    const Material* look = nullptr;
    float fill = 1;
};
