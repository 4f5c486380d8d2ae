#pragma once

#include <string>
#include <string_view>

#include "engine/math/box.h"
#include "engine/object/ref.h"

class Texture;

// A picture that can be drawn, a part of a texture. Lengths are in world units; places are counted from the
// lower left corner of the whole picture.
struct Sprite {
    // What keeps its size at each side when the picture is stretched.
    struct Sides {
        float Left = 0, Top = 0, Right = 0, Bottom = 0;
        bool Any() const { return Left || Top || Right || Bottom; }
    };

    std::string Name;
    Vec2 Size;
    Vec2 Pivot;  // the point that lies on its object's place
    Sides Borders;
    Box Drawn;  // the part that isn't clear

    // Where the drawn part lies in its texture. Pixels count from the texture's upper left corner, so y is
    // larger at the lower left corner than at the upper right one.
    Texture* Page = nullptr;
    Box Texels;
    float TexelsPerUnit = 1;
    // The same drawing with half as many pixels each way; null when there is none.
    const Sprite* Smaller = nullptr;

    // The whole picture around its pivot.
    Box Area() const { return {-Pivot, Size - Pivot}; }
};

// By its exact name; nothing when there is none. "white" is a plain square to be coloured.
Ptr<const Sprite> FindSprite(std::string_view name);

// For layouts, where a name without a sprite is a mistake.
bool ReadText(std::string_view name, const Sprite*& sprite);
