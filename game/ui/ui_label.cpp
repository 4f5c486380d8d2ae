/*
 * Each setter stores its value and passes it on to a text renderer if the object has one, so the
 * getters don't depend on a renderer. Waking fills in the layout's text.
 */
#include "game/ui/ui_label.h"

#include "game/ui/ui_sheet_label.h"

void UILabel::SetText(std::string_view text) {
    displayValue = text;
    if (auto renderer = Renderer()) renderer->SetText(text);
}

void UILabel::SetColor(Color color) {
    colorValue = color;
    if (auto renderer = Renderer()) renderer->SetColor(color);
}

void UILabel::SetFontSize(float size) {
    fontSizeValue = size;
    if (auto renderer = Renderer()) renderer->SetFontSize(size);
}

void UILabel::SetSortOrder(int order) {
    sortOrderValue = order;
    if (auto renderer = Renderer()) renderer->Order = order;
}

// What code wrote before the label woke stays.
void UILabel::Wake() {
    if (StartText.empty() || !displayValue.empty()) return;
    if (!StartText.starts_with('@')) return SetText(StartText);
    auto& sheet = object().GetOrAdd<UISheetLabel>();
    // Set before Refresh, which returns at once on an empty key. "@Title" gives the key "Title".
    sheet.LabelKey = StartText.substr(1);
    sheet.Refresh();
}
