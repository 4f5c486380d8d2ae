/*
 * Writes the game's log lines through the global log functions, with an optional prefix of time
 * and place built by AddMetadata. Non-fatal errors go to the log and to the recorder as well. The
 * bot methods put fixed marks around their text so that a reader of the log can pick them out.
 */
#include "game/core/dev.h"

#include "engine/clock.h"
#include "engine/log.h"
#include "services/services.h"

#include <cstdio>
#include <ctime>
#include <filesystem>

namespace {

std::string Stamp() {
    // One reading of the clock gives both the seconds and the milliseconds, so the two can't fall
    // on different sides of a full second.
    double now = Clock::UnixSeconds();
    std::time_t seconds = std::time_t(now);
    std::tm date{};
    gmtime_r(&seconds, &date);
    char text[32], millis[8];
    std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &date);
    std::snprintf(millis, sizeof millis, ".%03d", int((now - double(seconds)) * 1000));
    return std::string(text) + millis;
}

// "Routine TimeManager::Update()" gives "Update".
std::string MethodName(std::string_view signature) {
    // The parameters go first, since they may hold colons or spaces that the search from the end
    // would stop at. Where no separator is found, npos + 1 wraps to 0 and the whole name stays.
    signature = signature.substr(0, signature.find('('));
    return std::string(signature.substr(signature.find_last_of(": ") + 1));
}

}  // namespace

// The leading :: reaches the global function; without it the method would call itself. The caller
// is handed on explicitly, because the default argument would name this method instead of the
// place that logs.
void Dev::Log(std::string_view message, bool rich, Caller caller) {
    ::Log(rich ? AddMetadata(message, caller) : message);
}
void Dev::LogWarning(std::string_view message, bool rich, Caller caller) {
    ::LogWarning(rich ? AddMetadata(message, caller) : message);
}
void Dev::LogError(std::string_view message, bool rich, Caller caller) {
    ::LogError(rich ? AddMetadata(message, caller) : message);
}

std::string Dev::AddMetadata(std::string_view message, Caller caller) {
    return "[" + Stamp() + "][" + std::filesystem::path(caller.file_name()).stem().string() +
           "::" + MethodName(caller.function_name()) + "] " + std::string(message);
}

void Dev::LogNonFatalException(const std::string& message) {
    ::LogWarning("Reported: " + message);
    services().recorder.Add("crash-reports", "non-fatal", message);
}

void Dev::BotLog(std::string_view logName, std::string_view log) {
    ::Log("[BOT_LOG:" + std::string(logName) + "] " + std::string(log));
}
// The result takes the place of the log's name: a passed test "Shop" gives "[BOT_LOG:True] Shop".
void Dev::BotTestLog(std::string_view testName, bool hasPassed) {
    BotLog(hasPassed ? "True" : "False", testName);
}
void Dev::BotLogEndOfTestsReached() { ::Log("[BOT_LOG_EOT]"); }
