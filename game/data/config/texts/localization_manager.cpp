/*
 * Fills placeholders with values from the tree in the member Language and decides which language
 * is active. Resolve takes the first placeholder that Resolvable finds, lets ResolveKey walk its
 * dotted path through the tree, puts the text in and starts over until none is left. The chosen
 * language is kept in the preferences under "Language".
 */
#include "game/data/config/texts/localization_manager.h"

#include "engine/data/text.h"
#include "services/services.h"

std::string LocalizationManager::SelectedLanguage() { return services().preferences.GetText("Language"); }

void LocalizationManager::SetSelectedLanguage(const std::string& language) {
    services().preferences.SetText("Language", language);
}

std::string LocalizationManager::SystemLanguage() { return services().device.Language(); }

std::string LocalizationManager::GetActiveLanguage(const std::vector<std::string>& languageKeys) {
    // An empty choice is skipped. The default is returned even when the list doesn't contain it.
    for (const std::string& language : {SelectedLanguage(), SystemLanguage()})
        if (!language.empty() && std::ranges::count(languageKeys, language)) return language;
    return DefaultLanguage();
}

std::string LocalizationManager::GetBuildLanguageID() {
    return services().texts.Load("Languages/LanguageID").value_or("");
}

LocalizationManager::ResolvableResult LocalizationManager::Resolvable(const std::string& input) {
    ResolvableResult result;
    result.Input = input;
    size_t start = input.find("[#"), end = input.find(']', start);
    if (start == input.npos || end == input.npos) return result;
    result.Resolvable = true;
    result.StartIndex = static_cast<int>(start);
    // In "Buy [#a.b]!" start is 4 and end is 9, so Length is 6 and Key is "[#a.b]".
    result.Length = static_cast<int>(end + 1 - start);
    result.Key = input.substr(start, result.Length);
    return result;
}

std::string LocalizationManager::ResolveKey(const ResolvableResult& resolvable, bool& resolved) const {
    // Drops the two opening characters and the closing bracket: of the 6 characters of "[#a.b]", 3
    // are taken from position 2, "a.b".
    std::string path = resolvable.Key.substr(2, resolvable.Key.size() - 3);
    const DynamicValue* value = &Language;
    std::string_view rest = path;
    while (true) {
        size_t point = rest.find('.');
        std::string_view part = rest.substr(0, point);
        // Each part has to be a member of the value found so far. An empty part, as in "[#]" or
        // "[#a..b]", counts as unresolved.
        resolved = !part.empty() && value->Members().contains(part);
        if (!resolved) return "!" + path;
        value = value->Members().Find(part);
        if (point == rest.npos) return value->Text();
        rest.remove_prefix(point + 1);
    }
}

std::string LocalizationManager::Resolve(std::string input) const {
    // A value may hold placeholders of its own, which later rounds fill in. It must not lead back
    // to its own placeholder, since the loop ends only when none is left.
    for (auto found = Resolvable(input); found.Resolvable; found = Resolvable(input)) {
        bool resolved;
        input = Replaced(input, found.Key, ResolveKey(found, resolved));
        // Done only after a replacement: a text without placeholders keeps its written escapes.
        input = Replaced(Replaced(input, "\\r", "\r"), "\\n", "\n");
    }
    return input;
}
