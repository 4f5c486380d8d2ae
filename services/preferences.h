#pragma once

#include "services/preference_file.h"

#include <condition_variable>
#include <functional>
#include <mutex>
#include <optional>
#include <thread>

// The game's values by key, the saved game among them. They are read and set in memory, at no cost worth
// naming, and a thread of their own gets them to disk a moment later. Main thread only, but for `GetText`.
class Preferences {
public:
    explicit Preferences(const std::filesystem::path& file);
    ~Preferences();

    // A missing key and a value of another kind read as `otherwise`.
    std::string GetText(std::string_view key, std::string_view otherwise = "") const;
    int GetInt(std::string_view key, int otherwise = 0) const;
    double GetReal(std::string_view key, double otherwise = 0) const;
    bool Has(std::string_view key) const;

    void SetText(const std::string& key, std::string text);
    // A large text can be shared instead of copied.
    void SetText(const std::string& key, std::shared_ptr<const std::string> text);
    void SetInt(const std::string& key, int number);
    void SetReal(const std::string& key, double number);
    void Delete(const std::string& key);
    void DeleteAll();

    // What `changes` sets and deletes gets to disk as a whole or not at all. An error thrown in it undoes it.
    void Together(const std::function<void()>& changes);

    // Waits until everything set so far is on disk; false when it could not be written. What failed is tried
    // again with the next change or flush. Inside `Together` there is nothing to wait for yet.
    bool Flush();

private:
    void Change(const std::string& key, std::optional<PreferenceValue> value);
    void WriteChanges();

    PreferenceFile file;
    PreferenceValues values;  // changed with the lock held, by the main thread alone
    mutable std::mutex mutex;
    std::condition_variable wake, settled;
    std::set<std::string> changed;
    uint64_t asked = 0, answered = 0;  // writes wanted and writes tried
    bool written = true, together = false, ending = false;
    std::thread writer;
};
