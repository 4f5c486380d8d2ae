#include "services/local/backend_records.h"

#include "engine/data/record.h"
#include "services/hash.h"

#include <set>

namespace {

const std::string playersFolder = "players/";

}  // namespace

BackendRecords::Entry& BackendRecords::Open(const std::string& name) {
    if (auto found = entries.find(name); found != entries.end()) return found->second;
    Entry entry;
    if (auto path = files.Folder() / name;
        exists(path) && !FromJson(files.Read(name).value_or(""), entry.value))
        throw std::runtime_error(path.string() + " can't be read");
    entry.unchanged = ToJson(entry.value);
    return entries.emplace(name, std::move(entry)).first->second;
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
    if (auto folder = files.Folder() / playersFolder; exists(folder))
        for (const auto& file : std::filesystem::directory_iterator(folder))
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
