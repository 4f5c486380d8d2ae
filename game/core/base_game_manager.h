#pragma once

#include "game/core/game_events.h"
#include "game/core/singleton.h"

// What the game's managers are told of the app's life. All of them stand below the GameManagerController,
// which calls them in the order of their objects.
class IGameManager {
public:
    virtual ~IGameManager() = default;
    virtual void OnGamePaused() = 0;
    virtual void OnGamePausing() = 0;
    virtual void OnGameResuming() = 0;
    virtual void OnGameResumed() = 0;
    virtual void OnGameQuit() = 0;
    virtual void OnBootupCompleted() = 0;
    virtual void OnBootupStarted() = 0;
    virtual int ExecutionOrder() const = 0;
};

// The base of the managers: every notice is there to be overridden and does nothing. A manager with a Start
// or OnDestroy of its own replaces the ones here, and with them the two subscriptions.
template <class T>
class BaseGameManager : public Singleton<T>, public IGameManager {
public:
    int ExecutionOrder() const override { return this->object().Index(); }
    void OnBootupStarted() override {}
    void OnGamePaused() override {}
    void OnGamePausing() override {}
    void OnGameResuming() override {}
    void OnGameResumed() override {}
    void OnGameQuit() override {}
    void OnBootupCompleted() override {}
    virtual void OnConfigReloaded() {}
    virtual void OnPreloaderConfigComplete() {}

    void Start() {
        GameEvents::OnGameConfigReloaded.Add(this, &BaseGameManager::OnConfigReloaded);
        GameEvents::OnPreloaderConfigComplete.Add(this, &BaseGameManager::OnPreloaderConfigComplete);
    }
    void OnDestroy() {
        GameEvents::OnGameConfigReloaded.Remove(this, &BaseGameManager::OnConfigReloaded);
        GameEvents::OnPreloaderConfigComplete.Remove(this, &BaseGameManager::OnPreloaderConfigComplete);
    }
};
