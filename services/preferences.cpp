/*
 * Keeps the values in a map in memory and has one thread carry them to disk. Each change notes its
 * key and raises `asked`; the writer takes the noted keys and a copy of the map under the lock,
 * writes with the lock released, and then moves `answered` up to the count it took. Flush waits
 * for the two counts to meet, and Together holds the writer back until its changes are complete.
 */
#include "services/preferences.h"

#include <utility>

namespace {

template <class Value>
const Value* Find(const PreferenceValues& values, std::string_view key) {
    auto found = values.find(key);
    return found == values.end() ? nullptr : std::get_if<Value>(&found->second);
}

}  // namespace

// `writer` is the last member, so all that its thread touches exists before it runs.
Preferences::Preferences(const std::filesystem::path& path)
    : file(path), values(file.Load()), writer([this] { WriteChanges(); }) {}

Preferences::~Preferences() {
    // The writer leaves its loop as soon as it sees `ending`, even with changes waiting, so they
    // are written out first.
    Flush();
    {
        std::lock_guard lock(mutex);
        ending = true;
    }
    wake.notify_one();
    writer.join();
}

std::string Preferences::GetText(std::string_view key, std::string_view otherwise) const {
    std::lock_guard lock(mutex);
    auto text = Find<std::shared_ptr<const std::string>>(values, key);
    return text ? **text : std::string(otherwise);
}

int Preferences::GetInt(std::string_view key, int otherwise) const {
    // This needs no lock: the map changes on the main thread alone, and the writer only copies it.
    auto number = Find<int>(values, key);
    return number ? *number : otherwise;
}

double Preferences::GetReal(std::string_view key, double otherwise) const {
    auto number = Find<double>(values, key);
    return number ? *number : otherwise;
}

bool Preferences::Has(std::string_view key) const { return values.contains(key); }

void Preferences::SetText(const std::string& key, std::string text) {
    SetText(key, std::make_shared<const std::string>(std::move(text)));
}

void Preferences::SetText(const std::string& key, std::shared_ptr<const std::string> text) {
    Change(key, std::move(text));
}

void Preferences::SetInt(const std::string& key, int number) { Change(key, number); }
void Preferences::SetReal(const std::string& key, double number) { Change(key, number); }
void Preferences::Delete(const std::string& key) { Change(key, {}); }

void Preferences::DeleteAll() {
    // The key is copied, because Change still uses it after the erase has destroyed the map's own.
    Together([this] {
        while (!values.empty()) Delete(std::string(values.begin()->first));
    });
}

void Preferences::Change(const std::string& key, std::optional<PreferenceValue> value) {
    {
        std::lock_guard lock(mutex);
        if (value)
            values.insert_or_assign(key, std::move(*value));
        else
            values.erase(key);
        // A deleted key is noted too, or it would stay on disk.
        changed.insert(key);
        ++asked;
    }
    wake.notify_one();
}

void Preferences::Together(const std::function<void()>& changes) {
    // An inner group joins the outer one, which alone restores the values and lets the writer go
    // on.
    if (together) return changes();
    auto before = values;
    auto hold = [this](bool held) {
        std::lock_guard lock(mutex);
        together = held;
        if (!held) wake.notify_one();
    };
    hold(true);
    try {
        changes();
    } catch (...) {
        {
            std::lock_guard lock(mutex);
            // The keys stay in `changed`, so they are merely written once more with their old
            // values.
            values = std::move(before);
        }
        hold(false);
        throw;
    }
    hold(false);
}

bool Preferences::Flush() {
    std::unique_lock lock(mutex);
    if (together) return true;
    // After a failed write the counts are equal again, so it takes a new request to make the
    // writer retry.
    if (!written) ++asked;
    wake.notify_one();
    settled.wait(lock, [this] { return answered == asked; });
    return written;
}

void Preferences::WriteChanges() {
    std::unique_lock lock(mutex);
    while (true) {
        wake.wait(lock, [this] { return ending || (answered != asked && !together); });
        if (ending) return;
        // Changes made during the write raise `asked` further. If 3 was taken and 5 is asked by
        // then, `answered` becomes 3 and the loop goes round again.
        auto taken = asked;
        auto keys = std::exchange(changed, {});
        auto snapshot = values;
        lock.unlock();
        bool success = file.Write(snapshot, keys);
        lock.lock();
        if (!success) changed.merge(keys);
        written = success;
        answered = taken;
        settled.notify_all();
    }
}
