#pragma once

#include <string_view>

#include "engine/math/color.h"
#include "engine/object/ref.h"

struct Sprite;

// A way of drawing other than the plain one: images without their colours, texts with an outline.
struct Material {
    std::string_view Name;
    bool Grey = false;
    float Outline = 0;  // how far it reaches beyond a letter, as a part of the font size
    Color OutlineColor;
};

// By its exact name; nothing when there is none.
Ptr<const Material> FindMaterial(std::string_view name);
bool ReadText(std::string_view name, const Material*& material);

// The same sprite in grey, made when it is first asked for.
const Sprite& GreyCopy(const Sprite& sprite);
