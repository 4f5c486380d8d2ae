/*
 * Writes the event currency's name into labels. One component sets the whole text at its start
 * and, if asked, at each change of location. The other fills placeholders on each update, and so
 * catches a text that its owner sets later.
 */
#include "game/ui/hud/tokin_labels.h"

#include "engine/data/text.h"
#include "game/core/game_events.h"
#include "game/data/config/currency_skin.h"
#include "game/data/config/texts/language.h"
#include "game/ui/ui_label.h"

namespace {

std::string Placeholder(int index) { return "{" + std::to_string(index) + "}"; }

}  // namespace

void TokinLocationLabel::Start() {
    Refresh();
    if (RefreshOnLocationChange) GameEvents::OnLocationChanged.Add(this, &TokinLocationLabel::Refresh);
}

void TokinLocationLabel::Refresh() {
    if (auto label = Get<UILabel>()) label->SetText(CurrencySkin::TokinNamePlural());
}

void TokinLocationLabelInserter::Layout(Describe<TokinLocationLabelInserter> d) {
    using T = TokinLocationLabelInserter;
    d.Field("HasEventAndStandardTokinNamesInString", &T::HasEventAndStandardTokinNamesInString)
        .Field("IndexOfEventTokinName", &T::IndexOfEventTokinName)
        .Field("IndexOfStandardTokinName", &T::IndexOfStandardTokinName);
}

void TokinLocationLabelInserter::Refresh() {
    auto label = Get<UILabel>();
    // Once the name is in, "{0}" is gone and later updates stop here. With two names, one of the
    // indices must be 0 for a text to get past this.
    if (!label || label->text().find("{0}") == std::string::npos) return;
    std::string name = CurrencySkin::TokinNamePlural();
    if (!HasEventAndStandardTokinNamesInString) return label->SetText(Replaced(label->text(), "{0}", name));
    // With the default indices, "{0}" in "Swap {0} for {1}" becomes the event's name and "{1}" the
    // standard one.
    std::string text = Replaced(label->text(), Placeholder(IndexOfEventTokinName), name);
    label->SetText(
        Replaced(text, Placeholder(IndexOfStandardTokinName), Language::Lookup("tokins", "Tokins")));
}
