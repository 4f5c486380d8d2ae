#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/math/color.h"

struct Sprite;

// One character of a text with what the tags around it ask for, or a sprite in its place.
struct Letter {
    char32_t Character = 0;
    const Sprite* Picture = nullptr;
    std::optional<Color> Tint;
    // The size asked for, as a part of the text's own, or a fixed one when that isn't 0.
    float Scale = 1;
    float FixedSize = 0;
    bool Bold = false;
    bool Slanted = false;
};

// Reads the tags that texts may hold: <color=#RRGGBB>, <color=#RRGGBBAA>, <color=red>, <b>, <i>, <size=60%>,
// <size=30px>, <sprite="Name" index=0>, and what closes them. Anything else in angle brackets is text.
std::vector<Letter> ReadRichText(std::string_view text);
std::vector<Letter> ReadPlainText(std::string_view text);

// A text from outside, such as a player's name, made safe to stand inside a rich one.
std::string WithoutTags(std::string_view text);
