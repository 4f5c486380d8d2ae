#pragma once

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <variant>

struct sqlite3;

// Texts are shared, so that a snapshot of all values costs no copy of the saved game.
using PreferenceValue = std::variant<std::shared_ptr<const std::string>, int, double>;
using PreferenceValues = std::map<std::string, PreferenceValue, std::less<>>;

// The preferences as they lie on disk, in a database that outlives a kill or a power cut at any moment.
// A damaged one is set aside under another name, never overwritten, and a new one takes its place.
class PreferenceFile {
public:
    explicit PreferenceFile(std::filesystem::path path) : path(std::move(path)) {}

    // Opens the file and reads it whole. Throws when it can't be opened although it is sound: another game
    // has it open, or the folder can't be written. Going on without it would look like a new game to the
    // player.
    PreferenceValues Load();

    // Makes these keys on disk what they are in `values`, all of them or none. False when that failed.
    bool Write(const PreferenceValues& values, const std::set<std::string>& keys);

private:
    struct Close {
        void operator()(sqlite3* database) const;
    };

    PreferenceValues Open();
    void SetAside();
    void Commit(const PreferenceValues& values, std::set<std::string> keys);

    std::filesystem::path path;
    std::unique_ptr<sqlite3, Close> database;
    bool isNew = false;  // in place of one set aside, and so without any values yet
};
