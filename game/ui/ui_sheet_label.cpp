/*
 * Writes the text for a key into a label, on enabling and again at each language change. Refresh
 * settles the target and the final key first, because the lookup reads both.
 */
#include "game/ui/ui_sheet_label.h"

#include "game/core/game_events.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"
#include "game/ui/ui_label.h"

void UISheetLabel::Layout(Describe<UISheetLabel> d) {
    d.Field("LabelKey", &UISheetLabel::LabelKey)
        .Field("TargetLabel", &UISheetLabel::TargetLabel)
        .Field("IsCountrySpecific", &UISheetLabel::isCountrySpecific);
}

void UISheetLabel::Refresh() {
    if (!TargetLabel) TargetLabel = Get<UILabel>();
    if (LabelKey.empty() || !TargetLabel) return;
    UpdateFinalKey();
    std::string text = GetTranslatedString("");
    // A lookup that comes back empty leaves the label as it was.
    if (!text.empty()) TargetLabel->SetText(text);
}

void UISheetLabel::UpdateFinalKey() {
    // With the key "Title" and the location "Rome" this gives "Title_Rome".
    FinalKey = isCountrySpecific ? LabelKey + "_" + gameState()->CurrentLocationId : LabelKey;
}

std::string UISheetLabel::GetTranslatedString(std::string_view language) const {
    return Language::Lookup(FinalKey, TargetLabel ? TargetLabel->text() : "", language);
}

void UISheetLabel::OnEnable() {
    GameEvents::OnLanguageChanged.Add(this, &UISheetLabel::Refresh);
    Refresh();
}

// A disabled label doesn't hear of language changes; the Refresh in OnEnable makes up for that.
void UISheetLabel::OnDisable() { GameEvents::OnLanguageChanged.Remove(this, &UISheetLabel::Refresh); }
