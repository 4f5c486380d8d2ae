#pragma once

#include "engine/text/text_renderer.h"

// The text that game code writes to. In a layout it may also say what it reads before any code does: a text
// of its own, or after an @ the key of a label in the player's language.
class UILabel : public Component {
public:
    static void Layout(Describe<UILabel> d) { d.Field("Text", &UILabel::StartText); }

    std::string StartText;  // of the layout

    // What code has written last; empty before, whatever the layout shows.
    const std::string& text() const { return displayValue; }
    void SetText(std::string_view text);
    Color color() const { return colorValue; }
    void SetColor(Color color);
    float FontSize() const { return fontSizeValue; }
    void SetFontSize(float size);
    // For texts in the world; those of the interface follow their canvas.
    int SortOrder() const { return sortOrderValue; }
    void SetSortOrder(int order);

    void Wake();

private:
    Ref<TextRenderer> Renderer() const { return Get<TextRenderer>(); }

    std::string displayValue;
    Color colorValue;
    float fontSizeValue = 40;
    int sortOrderValue = 0;
};

// For a label that a layout may leave out.
inline void SetTextOf(Ref<UILabel> label, std::string_view text) {
    if (label) label->SetText(text);
}
