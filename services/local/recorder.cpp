/*
 * Entries go into a bounded queue in memory and, if the file could be opened, out to it as lines
 * of JSON.
 */
#include "services/local/recorder.h"

#include "engine/clock.h"
#include "engine/data/record.h"

namespace {

constexpr size_t mostEntries = 500;

}  // namespace

Recorder::Recorder(const std::filesystem::path& path) {
    if (!path.empty()) file.open(path, std::ios::app);
}

void Recorder::Add(std::string service, std::string name, DynamicValue details) {
    if (entries.size() == mostEntries) entries.pop_front();
    auto& entry =
        entries.emplace_back(Clock::UnixSeconds(), std::move(service), std::move(name), std::move(details));
    if (!file.is_open()) return;
    DynamicValue::Object line{
        {"time", entry.time}, {"service", entry.service}, {"name", entry.name}, {"details", entry.details}};
    // The flush in `endl` hands each line to the system, even if the game crashes right after.
    file << ToJson(line) << std::endl;
}
