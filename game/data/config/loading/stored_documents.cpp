/*
 * Keeps texts in the preferences under prefix and id, with the store's date and a hash of a
 * built-in text beside them under keys of their own. The hash lets Downloaded tell when the app
 * has since brought another built-in text, and its caller then turns to that one.
 */
#include "game/data/config/loading/stored_documents.h"

#include "game/core/resource_data_manager.h"
#include "services/hash.h"
#include "services/services.h"

namespace {

// Tells which built-in text a copy in the preferences goes back to.
std::string MarkKey(const std::string& key) { return key + "_built_in"; }

}  // namespace

std::optional<std::string> StoredTexts::BuiltInText(std::string_view id) const {
    std::string path = folder + std::string(id);
    // Cut at the first dot: "Event-Balance/spring.json" is loaded as "Event-Balance/spring".
    // Without a dot, find gives npos and the whole path stays.
    return ResourceDataManager::LoadText(path.substr(0, path.find('.')));
}

bool StoredTexts::Has(std::string_view id) const {
    return services().preferences.Has(PreferenceKey(id)) || BuiltInText(id);
}

// Without a remote store nothing else would replace the copy that an older version of the app has left.
bool StoredTexts::IsOutdated(std::string_view id) const {
    if (!services().settings.RemoteContentBaseUrl().empty()) return false;
    std::string mark = services().preferences.GetText(MarkKey(PreferenceKey(id)));
    // Without a mark there is nothing to compare, and the copy counts as current.
    auto builtIn = mark.empty() ? std::nullopt : BuiltInText(id);
    return builtIn && Sha1(*builtIn) != mark;
}

void StoredTexts::MarkBuild(std::string_view id) const {
    if (auto builtIn = BuiltInText(id))
        services().preferences.SetText(MarkKey(PreferenceKey(id)), Sha1(*builtIn));
}

std::optional<std::string> StoredTexts::Downloaded(std::string_view id) const {
    std::string key = PreferenceKey(id);
    // An outdated copy is passed over but not deleted, so Has() still finds it.
    if (!services().preferences.Has(key) || IsOutdated(id)) return {};
    return services().preferences.GetText(key);
}

void StoredTexts::Adopt(std::string_view id, const std::string& builtInText) const {
    services().preferences.SetText(PreferenceKey(id), builtInText);
    // Marked at once, so that the adopted copy can give way when the built-in text changes.
    MarkBuild(id);
}

std::string StoredTexts::LastModified(std::string_view id) const {
    return services().preferences.GetText(PreferenceKey(id) + "_modified");
}

void StoredTexts::Save(std::string_view id, const std::string& text, const std::string& lastModified) {
    std::string key = PreferenceKey(id);
    services().preferences.SetText(key, text);
    if (!lastModified.empty()) services().preferences.SetText(key + "_modified", lastModified);
}
