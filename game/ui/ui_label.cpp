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
    if (layoutText.empty() || !displayValue.empty()) return;
    if (!layoutText.starts_with('@')) return SetText(layoutText);
    auto& sheet = object().GetOrAdd<UISheetLabel>();
    sheet.LabelKey = layoutText.substr(1);
    sheet.Refresh();
}
