#pragma once

#include <vector>

#include "engine/math/box.h"
#include "engine/text/font.h"
#include "engine/text/rich_text.h"

enum class TextAlign { Left, Centre, Right };

// What decides how a text is set.
struct TextSetting {
    const Font* Face = nullptr;
    float Size = 0;
    float Spacing = 0;  // more room between letters, in hundredths of the font size
    float Width = 0;    // where lines break; 0 for never
    TextAlign Align = TextAlign::Left;
};

// A letter at its place: its pen starts at that point of the baseline.
struct PlacedLetter {
    const Letter* What;
    const Font* Face;
    Vec2 Pen;
    float Size;
    float Width;
};

// A text set in lines. Its own space begins at the upper left corner, or at the top of the middle or right
// edge for texts aligned there.
struct TextLayout {
    std::vector<PlacedLetter> Letters;
    Vec2 Size;               // of the widest line and of all lines together
    bool CutsWords = false;  // whether one was too long for a line

    void Set(const std::vector<Letter>& text, const TextSetting& setting);
};
