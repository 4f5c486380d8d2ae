/*
 * Answers for the current configuration through one pointer, which is filled at the first
 * question: from the preferences, else from the text in the app, else with an empty document, so
 * that callers get a reference in every case. Saving writes the preferences and then moves the
 * pointer.
 */
#include "game/data/config/loading/game_config_data.h"

#include "engine/data/record.h"
#include "game/core/game_events.h"
#include "game/data/config/loading/stored_documents.h"
#include "services/services.h"

namespace {

// Owns nothing, since Keep holds the document. Null makes the next CurrentData() read the stored
// text again.
const GameConfigData* current = nullptr;

const StoredTexts& Texts() {
    static const StoredTexts texts("ConfigData", "Config/LocalGameConfig");
    return texts;
}

const GameConfigData& MakeCurrent(std::shared_ptr<const GameConfigData> data) {
    current = Keep(std::move(data)).get();
    return *current;
}

}  // namespace

const GameConfigData& GameConfigData::CurrentData() {
    if (current) return *current;
    if (auto text = Texts().Downloaded("")) {
        if (auto data = ReadDocument<GameConfigData>(*text, "the preferences")) return MakeCurrent(data);
    }
    auto builtIn = ConfigDataFromBuild();
    return MakeCurrent(builtIn ? builtIn : std::make_shared<const GameConfigData>());
}

std::string GameConfigData::CurrentDataJson() {
    auto text = Texts().Downloaded("");
    return text ? *text : Texts().BuiltInText("").value_or("");
}

std::shared_ptr<const GameConfigData> GameConfigData::ConfigDataFromBuild() {
    auto text = Texts().BuiltInText("");
    return text ? ReadDocument<GameConfigData>(*text, "the app") : nullptr;
}

void GameConfigData::SaveToCache(std::shared_ptr<const GameConfigData> data, std::string json) {
    services().preferences.SetText("ConfigData", json.empty() ? ToJson(*data) : std::move(json));
    // Ties the saved text to the built-in text of this app. Without a remote store, Downloaded
    // passes over the saved one as soon as the built-in text differs.
    Texts().MarkBuild("");
    MakeCurrent(std::move(data));
}

std::string GameConfigData::ModifiedTimeLastParsedConfig() {
    return services().preferences.GetText("ConfigDataModified");
}

void GameConfigData::SetModifiedTimeLastParsedConfig(const std::string& time) {
    services().preferences.SetText("ConfigDataModified", time);
}

const GameConfigData& GameConfigData::Reload() {
    // Cleared first, or CurrentData() would return the old document. The listeners are told last,
    // when the new one is in place.
    current = nullptr;
    CurrentData();
    GameEvents::Trigger_GameConfigReloaded();
    return *current;
}

void GameConfigData::RemoveFromCache() {
    SetModifiedTimeLastParsedConfig("");
    services().preferences.Delete("ConfigData");
    current = nullptr;
}
