#pragma once

#include "game/core/base_game_manager.h"

// Stands above all managers, outlives the scenes with them, and tells each of them, in the order of their
// objects, when the game boots, pauses, resumes and quits.
class GameManagerController : public BaseGameManager<GameManagerController> {
public:
    // Ends all managers and boots the game anew.
    static void Reboot();

    void Trigger_BootupStarted();
    void Trigger_BootupCompleted();

    void Wake();
    void Start();
    void OnPause();
    void OnQuit();

private:
    template <class... Notices>
    void Tell(Notices... notices);

    std::vector<Ref<IGameManager>> managers;
};
