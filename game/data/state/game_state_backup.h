#pragma once

#include <memory>
#include <string>

// The second copy of the saved game: a file beside the preferences. It is written on a thread of its own,
// since that has to reach the disk; every call waits for a write under way.
class GameStateBackup {
public:
    static void Write(std::shared_ptr<const std::string> text);
    // Whether a write has failed since the last time that this was asked.
    static bool TakeFailure();
    static bool Exists();
    static std::string Read();
    static void Delete();
    static void Settle();
};
