/*
 * Turns letters into placed ones with a pen position, a size and a width, and measures the whole.
 * Run places them left to right on an open line that starts at x 0; EndLine then shifts it for its
 * alignment and lowers it to its baseline. When a word crosses the width, Break ends the line in
 * front of it and moves it to the next. Placed letters point into the text given, which must
 * outlive the layout.
 */
#include "engine/text/text_layout.h"

#include <algorithm>

#include "engine/draw/sprite.h"

namespace {

constexpr float pictureHeight = 1.05f;  // of a sprite among letters, as a part of their size

// Sets the letters one after the other and breaks lines where their last word began.
class Typesetter {
public:
    Typesetter(TextLayout& layout, const TextSetting& setting) : layout(layout), setting(setting) {
        static const Font* bold = FindFont("Dosis-ExtraBold");
        this->bold = bold;
    }

    void Run(const std::vector<Letter>& text) {
        for (const Letter& letter : text) {
            if (letter.Character == '\n') {
                EndLine(letters().size(), SizeOf(letter));
                continue;
            }
            Place(letter);
            // A space isn't checked against the width, so it may hang over the edge instead of
            // starting a line.
            if (letter.Character == ' ')
                wordStart = letters().size();
            else if (setting.Width > 0 && x > setting.Width)
                Break();
        }
        EndLine(letters().size(), setting.Size);
        layout.Size.y = top;
    }

private:
    std::vector<PlacedLetter>& letters() { return layout.Letters; }

    float SizeOf(const Letter& letter) const {
        return letter.FixedSize > 0 ? letter.FixedSize : setting.Size * letter.Scale;
    }

    void Place(const Letter& letter) {
        const Font* face = letter.Bold ? bold : setting.Face;
        float size = SizeOf(letter), width;
        if (letter.Picture) {
            width = pictureHeight * size * letter.Picture->Size.x / letter.Picture->Size.y;
        } else {
            width = size * (face->Advance(letter.Character) + setting.Spacing / 100);
            // Kerning needs a neighbour on the same line, in the same face and with a character,
            // which a sprite lacks.
            const PlacedLetter* before = letters().size() > lineStart ? &letters().back() : nullptr;
            if (before && before->Face == face && before->What->Character)
                x += size * face->Kerning(before->What->Character, letter.Character);
        }
        letters().push_back({&letter, face, {x, 0}, size, width});
        x += width;
    }

    // The latest word goes to a new line; one that fills a line alone is cut.
    void Break() {
        // In "ab cd" with d too far right, wordStart is 3, so c and d move. Without a space only
        // the last letter moves, and a letter alone on its line stays, or lines would end empty
        // forever.
        bool cut = wordStart <= lineStart;
        size_t next = cut ? letters().size() - 1 : wordStart;
        if (next <= lineStart) return;
        layout.CutsWords |= cut;
        EndLine(next, 0);
        float left = letters()[next].Pen.x;
        for (size_t i = next; i < letters().size(); ++i) letters()[i].Pen.x -= left;
        x = letters().back().Pen.x + letters().back().Width;
    }

    // Ends the line in front of that letter.
    void EndLine(size_t end, float emptySize) {
        float height = 0, width = 0;
        for (size_t i = lineStart; i < end; ++i) {
            height = std::max(height, letters()[i].Size);
            // Spaces at the end don't count, so that a centred or right line is aligned by what is
            // seen.
            if (letters()[i].What->Character != ' ') width = letters()[i].Pen.x + letters()[i].Width;
        }
        if (end == lineStart) height = emptySize;
        float shift = setting.Align == TextAlign::Left    ? 0
                      : setting.Align == TextAlign::Right ? -width
                                                          : -width / 2;
        for (size_t i = lineStart; i < end; ++i)
            letters()[i].Pen = {letters()[i].Pen.x + shift, -top - height * Font::Baseline};
        top += height * Font::LineHeight;
        layout.Size.x = std::max(layout.Size.x, width);
        lineStart = wordStart = end;
        x = 0;
    }

    TextLayout& layout;
    const TextSetting& setting;
    const Font* bold;
    size_t lineStart = 0, wordStart = 0;
    float x = 0, top = 0;
};

}  // namespace

void TextLayout::Set(const std::vector<Letter>& text, const TextSetting& setting) {
    Letters.clear();
    Size = {};
    CutsWords = false;
    if (!text.empty()) Typesetter(*this, setting).Run(text);
}
