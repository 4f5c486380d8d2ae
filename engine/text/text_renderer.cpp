/*
 * Keeps a text's letters and layout and draws them. Both are made when first asked for: Letters
 * reads the content, Arranged sets the letters for the present rectangle. SetText discards both,
 * MarkChanged just the layout, and a rectangle of another size also makes Arranged set anew. Draw
 * hands the placed letters to a Pen, which scales them by Unit, moves them by Origin and takes
 * them through the object's world matrix.
 */
#include "engine/text/text_renderer.h"

#include "engine/draw/painter.h"
#include "engine/text/glyphs.h"

namespace {

// The size in pixels at which letters are drawn to be shown at another one. A good step above it they are
// sharp wherever they stand between the pixels, and there are few steps, so that a growing text needs no new
// letters.
int DrawnSize(float shown) {
    // Sizes go in steps of half a power of two: 23 to 32 pixels are drawn at 45, 33 at 64. Below 8
    // it counts as 8, which gives 11, and beyond 181 letters are enlarged.
    float steps = std::ceil(2 * std::log2(std::max(shown, 8.f)) + 1);
    return std::min(int(std::lround(std::exp2(steps / 2))), 181);
}

}  // namespace

// Puts the letters of one text on the screen.
class TextRenderer::Pen {
public:
    // The root of the determinant is the mean scale of the matrix: one that doubles both sides has
    // 4, so 2. It reads place and unit, which must stay declared before pixelsPerUnit, as members
    // are set in that order.
    Pen(Painter& painter, const TextRenderer& text, Color tint)
        : painter(painter),
          text(text),
          place(text.object().World()),
          origin(text.Origin()),
          unit(text.Unit()),
          pixelsPerUnit(painter.PixelsPerUnit() * std::sqrt(std::abs(place.a * place.d - place.b * place.c)) *
                        unit),
          tint(tint) {}

    void DrawOutline(const PlacedLetter& letter, const Material& material) const {
        if (letter.What->Picture) return;
        int size = DrawnSize(letter.Size * pixelsPerUnit);
        // Counted in pixels of the drawn size, since the glyph is scaled down afterwards: 0.1 of
        // 64 gives 6. Face and outline share that size and so stay in line.
        int outline = int(std::lround(material.Outline * float(size)));
        DrawGlyph(letter, size, outline,
                  material.OutlineColor.WithAlpha(material.OutlineColor.a * TintOf(letter).a));
    }

    void DrawFace(const PlacedLetter& letter) const {
        if (letter.What->Picture)
            DrawPicture(letter);
        else
            DrawGlyph(letter, DrawnSize(letter.Size * pixelsPerUnit), 0, TintOf(letter));
    }

private:
    // A tag's colour fades with the text.
    Color TintOf(const PlacedLetter& letter) const {
        const std::optional<Color>& own = letter.What->Tint;
        return own ? own->WithAlpha(own->a * tint.a) : tint;
    }

    void DrawGlyph(const PlacedLetter& letter, int size, int outline, Color color) const {
        if (color.a <= 0) return;
        const Glyph& glyph = glyphs().Get(*letter.Face, letter.What->Character, size, outline);
        if (!glyph.Page) return;
        // A letter of size 30 drawn at 45 is scaled by two thirds where a unit is 1. Slanting adds
        // a fifth of a point's height to its x.
        float scale = letter.Size * unit / float(size), lean = letter.What->Slanted ? 0.2f : 0;
        Vec2 pen = origin + letter.Pen * unit;
        Matrix at = place * Matrix{scale, 0, lean * scale, scale, pen.x, pen.y};
        if (outline || text.gradient == TextGradient())
            return painter.Draw(*glyph.Page, at, Cell{glyph.Place, glyph.Texels}, color);
        Piece piece(glyph.Place, glyph.Texels, color);
        const auto& [topLeft, topRight, bottomLeft, bottomRight] = text.gradient;
        // The corners of a piece go round from the bottom left, unlike the fields of the gradient.
        const Color* colors[] = {&bottomLeft, &bottomRight, &topRight, &topLeft};
        for (size_t i = 0; i < 4; ++i) piece.Corners()[i].Tint = color * *colors[i];
        painter.Draw(*glyph.Page, at, piece);
    }

    // Its middle stands as high as that of the capitals.
    void DrawPicture(const PlacedLetter& letter) const {
        const Sprite& sprite = *letter.What->Picture;
        // The width already holds the picture's proportions, so this gives back its height: 42 for
        // a letter of size 40, whatever the sprite's shape.
        Vec2 size = Vec2{letter.Width, letter.Width * sprite.Size.y / sprite.Size.x} * unit;
        Vec2 middle =
            origin + (letter.Pen + Vec2{letter.Width / 2, Font::CapitalMiddle * letter.Size}) * unit;
        // A sprite keeps its own colours and takes just the alpha of the tint.
        painter.Draw(*sprite.Page, place, StretchedCell(sprite, Box::Around(middle, size)),
                     Color{1, 1, 1, TintOf(letter).a});
    }

    Painter& painter;
    const TextRenderer& text;
    const Matrix& place;
    Vec2 origin;
    float unit, pixelsPerUnit;
    Color tint;
};

void TextRenderer::Wake() {
    // With the rectangle, Unit becomes 1 instead of a tenth and OwnPlace gives null.
    Ref<Object> parent = object().Parent();
    if (parent && parent->HasRect()) object().AddRect();
}

void TextRenderer::SetText(std::string_view text) {
    if (content == text) return;
    content = text;
    read = false;
    MarkChanged();
}

void TextRenderer::MarkChanged() {
    set = false;
    if (object().HasRect()) object().MarkForArranging();
}

const std::vector<Letter>& TextRenderer::Letters() const {
    // Reading anew replaces the letters that the layout points into, so whoever clears this flag
    // must clear the layout's too, as SetText does.
    if (!std::exchange(read, true)) letters = plain ? ReadPlainText(content) : ReadRichText(content);
    return letters;
}

int TextRenderer::CharacterCount() const {
    // Spaces and sprites count. Line breaks aren't placed either, so this is also the number of
    // letters in the layout.
    return int(std::count_if(Letters().begin(), Letters().end(),
                             [](auto& letter) { return letter.Character != '\n'; }));
}

TextSetting TextRenderer::SettingFor(float fontSize, float width) const {
    return {font(), fontSize, spacing, wrap ? width : 0, align};
}

const TextLayout& TextRenderer::Arranged() const {
    Vec2 present = object().HasRect() ? object().rect().Size() : Vec2{};
    if (set && room == present) return layout;
    set = true;
    room = present;
    // FittingSize tries sizes in this same layout and leaves the last one there, which needn't be
    // the one it returns; hence the text is set once more.
    layout.Set(Letters(), SettingFor(FittingSize(room), room.x));
    return layout;
}

// The largest size at which the text fits, to a fraction that nobody sees.
float TextRenderer::FittingSize(Vec2 space) const {
    float largest = FontSize(), smallest = minSize;
    if (smallest <= 0 || smallest >= largest || !object().HasRect()) return largest;
    auto fits = [&](float fontSize) {
        layout.Set(Letters(), SettingFor(fontSize, space.x));
        return layout.Size.x <= space.x && layout.Size.y <= space.y && !layout.CutsWords;
    };
    if (fits(largest)) return largest;
    // Halves the range seven times: between 20 and 40 the result is within 0.16 of the limit.
    // smallest moves up only to sizes that fit; if none does, the result is close to or at the
    // minimum, and the text may overflow.
    for (int step = 0; step < 7; ++step) {
        float middle = (smallest + largest) / 2;
        (fits(middle) ? smallest : largest) = middle;
    }
    return smallest;
}

Vec2 TextRenderer::RenderedSize() const { return Arranged().Size * Unit(); }

Vec2 TextRenderer::PreferredSize(float width) const {
    static TextLayout scratch;
    // Measures at the full font size in a layout of its own, so that asking leaves the arranged
    // one valid.
    scratch.Set(Letters(), SettingFor(FontSize(), width));
    return scratch.Size;
}

float TextRenderer::PenX(int letter) const {
    const auto& placed = Arranged().Letters;
    float pen = 0;
    // A negative number turns into a huge one here and so also means behind the last letter. An
    // empty text gives the place where its alignment would begin.
    if (size_t(letter) < placed.size())
        pen = placed[size_t(letter)].Pen.x;
    else if (!placed.empty())
        pen = placed.back().Pen.x + placed.back().Width;
    return Origin().x + pen * Unit();
}

Vec2 TextRenderer::Origin() const {
    Box area = object().HasRect() ? object().rect().LocalBox() : Box{};
    Vec2 centre = area.Centre();
    float height = Arranged().Size.y * Unit();
    float x = align == TextAlign::Left ? area.Min.x : align == TextAlign::Right ? area.Max.x : centre.x;
    if (vertical == VerticalAlign::Top) return {x, area.Max.y};
    // Y points up and the layout hangs from its top: 80 high in a box from 0 to 200, it starts at
    // 80 for the bottom and at 140 for the middle.
    return {x, vertical == VerticalAlign::Bottom ? area.Min.y + height : centre.y + height / 2};
}

Box TextRenderer::WorldBox() const {
    Vec2 size = RenderedSize(), origin = Origin();
    // The origin lies on the aligned edge, so a right-aligned text 100 wide begins at -100.
    float left = align == TextAlign::Left ? 0 : align == TextAlign::Right ? -size.x : -size.x / 2;
    // Outlines, accents and slanted letters reach beyond their lines.
    float reach = ((material() ? material()->Outline : 0) + 0.15f) * FontSize() * Unit();
    Vec2 corner = origin + Vec2{left, 0};
    return object().World().Around(
        {corner - Vec2{reach, size.y + reach}, corner + Vec2{size.x + reach, reach}});
}

// Outlines first, so that no letter covers its neighbour.
void TextRenderer::Draw(Painter& painter) const {
    const std::vector<PlacedLetter>& all = Arranged().Letters;
    const Material* outline = material();
    if (!outline || outline->Outline <= 0) {
        Pen pen(painter, *this, color());
        for (const PlacedLetter& letter : all) pen.DrawFace(letter);
        return;
    }
    painter.DrawAsOne(WorldBox(), Alpha(), [&] {
        // Alpha() fades the finished group. Letters that carried it too would fade twice, and
        // outlines would show through faces.
        Pen pen(painter, *this, color().WithAlpha(1));
        for (const PlacedLetter& letter : all) pen.DrawOutline(letter, *outline);
        for (const PlacedLetter& letter : all) pen.DrawFace(letter);
    });
}
