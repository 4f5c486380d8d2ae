#pragma once

#include "engine/draw/drawable.h"
#include "engine/draw/sorting.h"
#include "engine/text/text_layout.h"
#include "engine/text/text_style.h"

enum class VerticalAlign { Top, Middle, Bottom };

// Colours for the corners of each letter, on top of the text's own; white changes nothing.
struct TextGradient {
    Color TopLeft, TopRight, BottomLeft, BottomRight;
    friend bool operator==(const TextGradient&, const TextGradient&) = default;
    static void Layout(Describe<TextGradient> d) {
        d.Field("TopLeft", &TextGradient::TopLeft)
            .Field("TopRight", &TextGradient::TopRight)
            .Field("BottomLeft", &TextGradient::BottomLeft)
            .Field("BottomRight", &TextGradient::BottomRight);
    }
};

// A text. On an object with a rectangle, or directly below one, it is an interface element, set inside its
// rectangle. Anywhere else it is a text in the world around its object's place, sorts by its own layer and
// order, and its sizes count in tenths of a unit.
class TextRenderer : public Drawable, public Sorted {
public:
    static void Layout(Describe<TextRenderer> d) {
        d.Field("Text", &TextRenderer::content)
            .Field("Style", &TextRenderer::style)
            .Field("Font", &TextRenderer::face)
            .Field("Material", &TextRenderer::look)
            .Field("Size", &TextRenderer::size)
            .Field("MinSize", &TextRenderer::minSize)
            .Field("Spacing", &TextRenderer::spacing)
            .Field("Align", &TextRenderer::align)
            .Field("Vertical", &TextRenderer::vertical)
            .Field("Wrap", &TextRenderer::wrap)
            .Field("Plain", &TextRenderer::plain)
            .Field("Gradient", &TextRenderer::gradient);
        SortedLayout(d);
    }

    // With tags, unless it is plain: see rich_text.h.
    const std::string& text() const { return content; }
    void SetText(std::string_view text);
    // The letters that show, without tags.
    int CharacterCount() const;

    void SetStyle(const TextStyle& style) { Change(this->style, &style); }
    // Traits that differ from the style's; null or nothing goes back to it.
    const Font* font() const { return face ? face : style->Face; }
    void SetFont(const Font* font) { Change(face, font); }
    const Material* material() const { return look ? look : style->Look; }
    void SetMaterial(const Material* material) { look = material; }
    float FontSize() const { return size ? *size : style->Size; }
    void SetFontSize(float size) {
        if (FontSize() != size) Change(this->size, std::optional(size));
    }

    // Shrinks a text that doesn't fit its rectangle, down to this size; 0 never does.
    void SetMinSize(float size) { Change(minSize, size); }
    // Hundredths of the font size between letters.
    float Spacing() const { return spacing; }
    void SetSpacing(float hundredths) { Change(spacing, hundredths); }
    void SetWrap(bool wrap) { Change(this->wrap, wrap); }
    void SetGradient(const TextGradient& colors) { gradient = colors; }

    // What it takes as it is set now, and what it would take in a width; 0 for no limit.
    Vec2 RenderedSize() const;
    Vec2 PreferredSize(float width) const override;
    // Where the pen stands before that letter, or behind the last one, in its object's space.
    float PenX(int letter) const;

    void Wake();
    Box WorldBox() const override;
    bool Shows() const override { return !content.empty(); }
    const Sorted* OwnPlace() const override { return object().HasRect() ? nullptr : this; }
    void Draw(Painter& painter) const override;

protected:
    Color DefaultColor() const override { return style->Tint; }

private:
    class Pen;

    template <class M>
    void Change(M& trait, const std::type_identity_t<M>& next) {
        if (trait == next) return;
        trait = next;
        MarkChanged();
    }
    void MarkChanged();
    // Units of its object's space for one of its own.
    float Unit() const { return object().HasRect() ? 1 : 0.1f; }
    const std::vector<Letter>& Letters() const;
    const TextLayout& Arranged() const;
    float FittingSize(Vec2 room) const;
    TextSetting SettingFor(float size, float width) const;
    // The upper left corner of the layout, or the top of what it is aligned to, in its object's space.
    Vec2 Origin() const;

    std::string content;
    const TextStyle* style = FindTextStyle("body");
    const Font* face = nullptr;
    const Material* look = nullptr;
    std::optional<float> size;
    TextGradient gradient;
    float minSize = 0, spacing = 0;
    TextAlign align = TextAlign::Centre;
    VerticalAlign vertical = VerticalAlign::Middle;
    bool wrap = false, plain = false;

    mutable std::vector<Letter> letters;
    mutable TextLayout layout;
    mutable Vec2 room;                       // that the layout was made for
    mutable bool read = false, set = false;  // whether the letters and the layout are those of the text
};
