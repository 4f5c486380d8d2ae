#include "services/local/backend_records.h"

#include "engine/data/record.h"
#include "services/hash.h"

#include <set>

namespace {

const std::string playersFolder = "players/";

}  // namespace

BackendRecords::Entry& BackendRecords::Open(const std::string& name) {
    auto [found, isNew] = entries.try_emplace(name);
    Entry& entry = found->second;
    if (!isNew) return entry;
    if (auto text = files.Read(name); text && !FromJson(*text, entry.value)) entry.value = {};
    entry.unchanged = ToJson(entry.value);
    return entry;
}

DynamicValue& BackendRecords::Record(const std::string& name) { return Open(name).value; }

DynamicValue& BackendRecords::Player(const std::string& id) {
    Entry& entry = Open(playersFolder + Sha256(id) + ".json");
    if (!entry.value.IsObject()) {
        entry.value["id"] = id;
        entry.unchanged = ToJson(entry.value);
    }
    return entry.value;
}

std::vector<DynamicValue*> BackendRecords::AllPlayers() {
    std::set<std::string> names;
    std::error_code nobodyYet;
    for (const auto& file : std::filesystem::directory_iterator(files.Folder() / playersFolder, nobodyYet))
        if (file.path().extension() == ".json") names.insert(file.path().filename());

    std::vector<DynamicValue*> players;
    for (const std::string& name : names)
        if (DynamicValue& player = Record(playersFolder + name); player.IsObject())
            players.push_back(&player);
    return players;
}

bool BackendRecords::Commit() {
    for (auto& [name, entry] : entries)
        if (std::string text = ToJson(entry.value); text != entry.unchanged && !files.Write(name, text))
            return false;
    return true;
}
