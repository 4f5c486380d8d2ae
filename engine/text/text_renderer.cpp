#include "engine/text/text_renderer.h"

#include "engine/draw/painter.h"
#include "engine/text/glyphs.h"

namespace {

constexpr float slant = 0.2f;

}  // namespace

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
    if (!std::exchange(read, true)) letters = plain ? ReadPlainText(content) : ReadRichText(content);
    return letters;
}

int TextRenderer::CharacterCount() const {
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
    layout.Set(Letters(), SettingFor(FittingSize(room), room.x));
    return layout;
}

// The largest size at which the text fits, to a fraction that nobody sees.
float TextRenderer::FittingSize(Vec2 space) const {
    float largest = FontSize(), smallest = minSize;
    if (smallest <= 0 || smallest >= largest || !object().HasRect()) return largest;
    auto fits = [&](float fontSize) {
        layout.Set(Letters(), SettingFor(fontSize, space.x));
        return layout.Size.x <= space.x && layout.Size.y <= space.y;
    };
    if (fits(largest)) return largest;
    for (int step = 0; step < 7; ++step) {
        float middle = (smallest + largest) / 2;
        (fits(middle) ? smallest : largest) = middle;
    }
    return smallest;
}

Vec2 TextRenderer::RenderedSize() const { return Arranged().Size * Unit(); }

Vec2 TextRenderer::PreferredSize(float width) const {
    static TextLayout scratch;
    scratch.Set(Letters(), SettingFor(FontSize(), width));
    return scratch.Size;
}

Vec2 TextRenderer::Origin() const {
    Box area = object().HasRect() ? object().rect().LocalBox() : Box{};
    Vec2 centre = area.Centre();
    float height = Arranged().Size.y * Unit();
    float x = align == TextAlign::Left ? area.Min.x : align == TextAlign::Right ? area.Max.x : centre.x;
    if (vertical == VerticalAlign::Top) return {x, area.Max.y};
    return {x, vertical == VerticalAlign::Bottom ? area.Min.y + height : centre.y + height / 2};
}

Box TextRenderer::WorldBox() const {
    Vec2 size = RenderedSize(), origin = Origin();
    float left = align == TextAlign::Left ? 0 : align == TextAlign::Right ? -size.x : -size.x / 2;
    const Material* material = this->material();
    float outline = material ? material->Outline * FontSize() * Unit() : 0;
    Vec2 corner = origin + Vec2{left, 0};
    return object().World().Around(
        {corner - Vec2{outline, size.y + outline}, corner + Vec2{size.x + outline, outline}});
}

// Outlines first, so that no letter covers its neighbour.
void TextRenderer::Draw(Painter& painter) const {
    const TextLayout& text = Arranged();
    Matrix place = object().World();
    float unit = Unit();
    Vec2 origin = Origin();
    float pixelsPerUnit =
        painter.PixelsPerUnit() * std::sqrt(std::abs(place.a * place.d - place.b * place.c)) * unit;
    const Material* material = this->material();
    Color own = color();
    auto draw = [&](const PlacedLetter& letter, int outline, int size, Color tint) {
        const Glyph& glyph = glyphs().Get(*letter.Face, letter.What->Character, size, outline);
        if (!glyph.Page) return;
        float scale = letter.Size * unit / float(size);
        Vec2 pen = origin + letter.Pen * unit;
        painter.Draw(*glyph.Page, place,
                     Cell{{pen + glyph.Place.Min * scale, pen + glyph.Place.Max * scale}, glyph.Texels},
                     tint);
    };
    for (bool outlines : {true, false}) {
        if (outlines && !(material && material->Outline > 0)) continue;
        for (const PlacedLetter& letter : text.Letters) {
            if (letter.What->Picture) continue;
            int size = int(std::lround(letter.Size * pixelsPerUnit));
            if (size < 1) continue;
            Color tint = letter.What->Tint ? letter.What->Tint->WithAlpha(letter.What->Tint->a * own.a) : own;
            if (outlines)
                draw(letter, std::max(1, int(std::lround(material->Outline * size))), size,
                     material->OutlineColor.WithAlpha(tint.a));
            else
                draw(letter, 0, size, tint);
        }
    }
}
