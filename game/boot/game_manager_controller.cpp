#include "game/boot/game_manager_controller.h"

#include "game/data/state/game_state_manager.h"
#include "game/location/game_scene.h"
#include "game/rewards/crate_moment.h"

// Each manager hears all notices of one call before the next does. One that fails doesn't keep the others
// from hearing theirs.
template <class... Notices>
void GameManagerController::Tell(Notices... notices) {
    for (Ref<IGameManager> manager : managers) {
        auto tell = [&](auto notice) {
            if (IGameManager* there = manager)
                Guarded(dynamic_cast<Component*>(there), [&] { (there->*notice)(); });
        };
        (tell(notices), ...);
    }
}

// Nothing of the old game may still hear of what the new one does.
void GameManagerController::Reboot() {
    if (auto scene = GameScene::Instance()) scene->object().DestroyNow();
    if (auto controller = Instance()) controller->object().DestroyNow();
    CrateMoment::ResumeMusic();
    world().LoadScene(0);
}

void GameManagerController::Trigger_BootupStarted() { Tell(&IGameManager::OnBootupStarted); }
void GameManagerController::Trigger_BootupCompleted() { Tell(&IGameManager::OnBootupCompleted); }

void GameManagerController::Wake() { world().Keep(object()); }

void GameManagerController::Start() {
    for (IGameManager* manager : AllBelow<IGameManager>()) managers.push_back(manager);
    std::ranges::stable_sort(managers, {}, [](auto& manager) { return manager->ExecutionOrder(); });
    Trigger_BootupStarted();
}

void GameManagerController::OnPause() {
    if (world().Paused()) {
        Tell(&IGameManager::OnGamePausing, &IGameManager::OnGamePaused);
    } else {
        Tell(&IGameManager::OnGameResuming, &IGameManager::OnGameResumed);
        GameStateManager::LostFocusReason = AppBackgroundReason::Unknown;
    }
}

void GameManagerController::OnQuit() { Tell(&IGameManager::OnGameQuit); }
