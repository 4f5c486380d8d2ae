#pragma once

#include "engine/data/shared.h"
#include "engine/routine/routine.h"
#include "game/core/base_game_manager.h"

// Keeps the saved game: on the device in two copies, and with the backend. A text that can't be read is set
// aside, never overwritten, and the other copy or a new game takes its place.
class GameStateSaveManager : public BaseGameManager<GameStateSaveManager> {
public:
    static constexpr const char* GameDataPrefsKey = "GameDataV4";

    // Writes the live game to the device now.
    void Save();
    // Also waits until it is on disk; false when it didn't get there.
    bool SaveToDisk();
    // Also says when it was saved, and can send the saved text to the backend.
    void SaveRespectively(bool doLocalSave, bool doCloudSave);
    void SaveCloud();
    bool CloudSaveNow = false;  // in the next frame in which the backend can be asked

    // Replaces the game on the device by a restored one and boots into it. False when it is no game that
    // could be played. With an id, the player goes on under that one.
    bool LoadGameState(Shared<GameState> state, const std::string& setPlayerId);
    // What was replaced so stays on the device, for who has taken the wrong game: the last one first.
    static std::vector<Shared<GameState>> ReplacedGames();
    // Its shop, or the one that waits for the player while he is at an event, is in this version.
    static bool IsPlayable(const GameState& state);
    // One that has only just begun is no loss, unless something was paid for in it.
    static bool IsWorthKeeping(const GameState& state);

    // A game that had to begin anew doesn't replace the backend's copy before the player has seen that copy
    // and left it, or the backend has said that there is none.
    void AllowCloudSave();
    bool IsCloudSaveAllowed() const;

    // The saved text: the preferences', or the backup file's where that is a later game of the same player.
    std::string GetLocalGameStateJson(bool logMismatch) const;
    static bool DoesBackupFileExist();
    static void ClearGameStateBackupFile();
    // Everything that the game keeps on the device.
    static void ClearAllPlayerData();

    void OnBootupStarted() override;
    void Update();
    void OnGamePaused() override;
    void OnGameQuit() override;

private:
    void LoadLocal();
    void StartNewGame();
    void MendCash();
    Routine ReportCash();
    void SaveLocal(Ptr<const GameState> state);
    void ReportUnsaved(bool wasNull, const std::string& text) const;
    float CloudSaveInterval() const;

    float timePassedLocalSave = 0;
    float timePassedCloudSave = 0;
    bool cloudSaving = false;  // the backend hasn't answered yet
};
