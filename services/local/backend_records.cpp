/*
 * Reads JSON files into `entries` once each and writes back those whose text has changed. `Open`
 * does the reading, and `OpenPlayer` finds a player's file by the hash of his id. References
 * handed out stay good while more records are opened, because a std::map doesn't move its
 * elements.
 */
#include "services/local/backend_records.h"

#include "engine/data/record.h"
#include "engine/log.h"
#include "services/hash.h"

#include <filesystem>
#include <set>
#include <stdexcept>

namespace {

const std::string playersFolder = "players/";

}  // namespace

DynamicValue& BackendRecords::Entry::Readable() {
    return isReadable ? value : throw std::runtime_error("the record can't be read");
}

BackendRecords::Entry& BackendRecords::Open(const std::string& name) {
    if (auto found = entries.find(name); found != entries.end()) return found->second;
    Entry entry;
    if (auto path = files.Folder() / name; exists(path)) {
        // Valid JSON that is no object, such as [1], counts as unreadable too.
        entry.isReadable = FromJson(files.Read(name).value_or(""), entry.value) && entry.value.IsObject();
        if (!entry.isReadable) {
            LogWarning("BackendRecords: " + path.string() + " can't be read");
            entry.value = {};
        }
    }
    entry.unchanged = ToJson(entry.value);
    return entries.emplace(name, std::move(entry)).first->second;
}

BackendRecords::Entry& BackendRecords::OpenPlayer(const std::string& id) {
    Entry& entry = Open(playersFolder + Sha256(id) + ".json");
    if (!entry.value.IsObject()) {
        entry.value["id"] = id;
        // The bare id counts as unchanged, so `Commit` writes no file until something else is
        // added.
        entry.unchanged = ToJson(entry.value);
    }
    return entry;
}

DynamicValue& BackendRecords::Record(const std::string& name) { return Open(name).Readable(); }
DynamicValue& BackendRecords::Player(const std::string& id) { return OpenPlayer(id).Readable(); }

std::vector<DynamicValue*> BackendRecords::AllPlayers() {
    // Sorted, as a directory is listed in no certain order.
    std::set<std::string> names;
    if (auto folder = files.Folder() / playersFolder; exists(folder))
        for (const auto& file : std::filesystem::directory_iterator(folder))
            if (file.path().extension() == ".json") names.insert(file.path().filename());

    std::vector<DynamicValue*> players;
    for (const std::string& name : names)
        if (Entry& entry = Open(playersFolder + name); entry.isReadable) players.push_back(&entry.value);
    return players;
}

// Stops at the first failure; files written before it stay written. `unchanged` isn't renewed, so
// a second call would write the same records again.
bool BackendRecords::Commit() {
    for (auto& [name, entry] : entries)
        if (std::string text = ToJson(entry.value);
            entry.isReadable && text != entry.unchanged && !files.Write(name, text))
            return false;
    return true;
}
