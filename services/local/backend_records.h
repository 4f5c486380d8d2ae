#pragma once

#include "engine/data/dynamic_value.h"
#include "services/data_files.h"

#include <map>

// What the local backend keeps, as one request sees it: a JSON file for each player, and any others beside
// them. A record is read when it is first asked for and may be changed in place; `Commit` writes those that
// have changed. One that is missing is null. One that can't be read, damaged or another user's, is never
// replaced. It throws for who asks for it, but spoils no request that only comes across it.
class BackendRecords {
public:
    explicit BackendRecords(const DataFiles& files) : files(files) {}

    // By the name of its file, "coupons.json". What comes from outside belongs into a name only by its hash.
    DynamicValue& Record(const std::string& name);

    // His "id" stands in it. Nobody is kept just for having been looked at.
    DynamicValue& Player(const std::string& id);
    // The same in passing: null, or no more than his id, where it can't be read.
    DynamicValue& RecordInPassing(const std::string& name) { return Open(name).value; }
    DynamicValue& PlayerInPassing(const std::string& id) { return OpenPlayer(id).value; }
    // All of whom something was kept before this request and can be read, always in the same order.
    std::vector<DynamicValue*> AllPlayers();

    // False when something couldn't be written.
    bool Commit();

private:
    struct Entry {
        DynamicValue value;
        std::string unchanged;  // as JSON
        bool isReadable = true;

        DynamicValue& Readable();
    };

    Entry& Open(const std::string& name);
    Entry& OpenPlayer(const std::string& id);

    const DataFiles& files;
    std::map<std::string, Entry> entries;
};
