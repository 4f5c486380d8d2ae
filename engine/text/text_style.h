#pragma once

#include "engine/draw/material.h"
#include "engine/text/font.h"

// How a kind of text looks wherever it stands: layouts name it, and may change single traits.
struct TextStyle {
    std::string_view Name;
    const Font* Face;
    float Size;
    const Material* Look;
    Color Tint;
};

// By its exact name; nothing when there is none.
Ptr<const TextStyle> FindTextStyle(std::string_view name);
bool ReadText(std::string_view name, const TextStyle*& style);
