/*
 * Finds the variants of a label through the game settings, draws one or takes all, picks the body
 * in the wanted language and turns written line breaks into real ones. An empty translation gives
 * way to the label's English body, a missing label to the caller's default text. The player's
 * choice is kept in the preferences under "SLang" and goes before the device's language once it is
 * set.
 */
#include "game/data/config/texts/language.h"

#include "engine/data/text.h"
#include "game/core/game_access.h"
#include "game/core/game_events.h"
#include "game/core/orvantis_list_extensions.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/texts/label_setting.h"
#include "services/services.h"

namespace {

// Without a settings manager a key simply has no variants, so Lookup gives the default text.
const Rows<LabelSetting>& Variants(std::string_view key) {
    static const Rows<LabelSetting> none;
    auto settings = GameAccess::gameSettingsManager();
    return settings ? settings->FindLabels(key) : none;
}

std::string_view Body(const LabelSetting& label, std::string_view language) {
    const std::string& body = label.BodyForLanguage(language);
    return body.empty() ? label.Body_En : body;
}

// Documents write a line break as a backslash and an n.
std::string WithLineBreaks(std::string_view text) { return Replaced(std::string(text), "\\n", "\n"); }

}  // namespace

std::string Language::Lookup(std::string_view key, std::string_view defaultTxt, std::string_view language) {
    const LabelSetting* label = OrvantisListExtensions::Random(Variants(key));
    // A label with an empty English body counts as missing, even if the wanted language has a
    // text.
    if (!label || label->Body_En.empty()) return WithLineBreaks(defaultTxt);
    // The selected language is a temporary that lasts until the end of this statement; a view of
    // it kept in a variable would dangle.
    return WithLineBreaks(Body(*label, language.empty() ? SelectedLanguage() : language));
}

std::string Language::LookupPlural(std::string_view key1, std::string_view keyMany, int qty,
                                   std::string_view default1, std::string_view defaultMany) {
    return qty < 2 ? Lookup(key1, default1) : Lookup(keyMany, defaultMany);
}

std::vector<std::string> Language::LookupAll(std::string_view key, std::string_view language) {
    // A string of its own, since the loop below needs it after the temporary is gone.
    std::string selected(language.empty() ? SelectedLanguage() : language);
    std::vector<std::string> texts;
    for (const LabelSetting* label : Variants(key)) texts.push_back(WithLineBreaks(Body(*label, selected)));
    return texts;
}

// Also true for a label whose English body is empty, for which Lookup still gives the default
// text.
bool Language::HasKey(std::string_view key) { return !Variants(key).empty(); }

std::string Language::SelectedLanguage() {
    return services().preferences.Has("SLang") ? services().preferences.GetText("SLang")
                                               : services().device.Language();
}

void Language::SetSelectedLanguage(const std::string& language) {
    services().preferences.SetText("SLang", language);
    // Comes after the preference is stored, so that listeners who look up texts again get the new
    // language.
    GameEvents::Trigger_LanguageChanged();
}
