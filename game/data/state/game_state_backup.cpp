/*
 * Keeps at most one write pending in shared statics: each operation settles the previous write
 * first, so a read, a delete or the next write doesn't overlap it.
 */
#include "game/data/state/game_state_backup.h"

#include <future>

#include "services/services.h"

namespace {

constexpr const char* FileName = "/GameStateBackup.json";

std::future<bool> writing;
bool failed = false;

}  // namespace

void GameStateBackup::Write(std::shared_ptr<const std::string> text) {
    Settle();
    writing = std::async(std::launch::async, [files = services().files, text = std::move(text)] {
        return files.Write(FileName, *text);
    });
}

bool GameStateBackup::TakeFailure() {
    Settle();
    return std::exchange(failed, false);
}

bool GameStateBackup::Exists() {
    Settle();
    return services().files.Exists(FileName);
}

std::string GameStateBackup::Read() {
    Settle();
    return services().files.Read(FileName).value_or("");
}

void GameStateBackup::Delete() {
    Settle();
    services().files.Delete(FileName);
}

void GameStateBackup::Settle() {
    // get() empties the future, so each result is counted once; a failure then stays noted until
    // TakeFailure clears it.
    if (writing.valid()) failed |= !writing.get();
}
