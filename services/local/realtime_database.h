#pragma once

#include <filesystem>

#include "engine/data/ordered_map.h"
#include "services/call.h"
#include "services/data_files.h"

// Stands in for the database through which the backend reaches a running game. It lies in the backend's
// folder: a node is the JSON file of its path below "database", and is looked at once a second. So what is
// written there by hand arrives as well.
class RealtimeDatabase {
public:
    using Members = OrderedMap<std::string, std::string>;

    struct Report {
        bool failed = false;
        std::string json;  // empty for a node without a value
        bool operator==(const Report&) const = default;
    };

    // Hears a node's value at once and after each change, for as long as it is held.
    struct Listener {
        std::string path;
        std::function<void(const Report&)> callback;
        std::optional<Report> last;
        double nextLook = 0;
    };

    explicit RealtimeDatabase(const std::filesystem::path& backendFolder) : files(backendFolder) {}

    // The name of a node's file in the backend's folder. A path with a point in it has none.
    static std::string FileOf(std::string_view path);

    [[nodiscard]] std::shared_ptr<Listener> Listen(std::string path,
                                                   std::function<void(const Report&)> callback);
    // Takes these members out of a node; what has come or changed meanwhile stays. Tells which it took: none
    // when it fails, nor any that another game was quicker with.
    [[nodiscard]] Call<Members> Remove(std::string_view path, const Members& members,
                                       Call<Members>::Callback callback);

    void Pump();

    // For tests.
    bool FailsToRead = false, FailsToWrite = false;

private:
    void Look(Listener& listener) const;
    Members RemoveFrom(const std::string& file, const Members& members) const;

    DataFiles files;
    std::vector<std::weak_ptr<Listener>> listeners;
    CallQueue<Members> removals{{}};
};
