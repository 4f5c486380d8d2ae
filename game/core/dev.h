#pragma once

#include <source_location>
#include <string>
#include <string_view>

// What developers want to know of a running game: stamped lines in the log, reports of errors that the game
// survived, and marks for automated tests.
class Dev {
public:
    using Caller = std::source_location;

    // "rich" adds when and where.
    static void Log(std::string_view message, bool rich = false, Caller caller = Caller::current());
    static void LogWarning(std::string_view message, bool rich = false, Caller caller = Caller::current());
    static void LogError(std::string_view message, bool rich = false, Caller caller = Caller::current());
    // "[2024-01-31 17:05:09.042][time_manager::Update] message"
    static std::string AddMetadata(std::string_view message, Caller caller = Caller::current());

    // An error that the game could go on after, for the crash reporter.
    static void LogNonFatalException(const std::string& message);

    static void BotLog(std::string_view logName, std::string_view log);
    static void BotTestLog(std::string_view testName, bool hasPassed);
    static void BotLogEndOfTestsReached();
};
