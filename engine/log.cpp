/*
 * Prints each line to stderr and hands it to one listener; a single mutex guards both the printing
 * and the listener.
 */
#include "engine/log.h"

#include <cstdio>
#include <mutex>
#include <utility>

namespace {

std::mutex mutex;
LogListener listener;

void Write(LogLevel level, std::string_view text) {
    // Indexed by LogLevel, so the order must follow the enum.
    static constexpr const char* names[] = {"", "warning: ", "error: "};
    std::string line(text);
    LogListener hear;
    {
        std::lock_guard lock(mutex);
        std::fprintf(stderr, "%s%s\n", names[int(level)], line.c_str());
        // Copied under the lock but called after it, so a listener may itself log or set another
        // without a deadlock.
        hear = listener;
    }
    if (hear) hear(level, line);
}

}  // namespace

void Log(std::string_view text) { Write(LogLevel::Message, text); }
void LogWarning(std::string_view text) { Write(LogLevel::Warning, text); }
void LogError(std::string_view text) { Write(LogLevel::Error, text); }

LogListener SetLogListener(LogListener next) {
    std::lock_guard lock(mutex);
    return std::exchange(listener, std::move(next));
}
