#pragma once

#include "game/core/base_game_manager.h"

// Lets a player have a variant of the configuration, the group that he is assigned to.
class GameConfigGroupManager : public BaseGameManager<GameConfigGroupManager> {
public:
    static std::string AssignedConfigGroup();
    static bool HasAssignedConfigGroup() { return !AssignedConfigGroup().empty(); }
    static void AssignConfigGroup(const std::string& newGroup, const std::string& reason);
    // The new group and the reason.
    static inline Signal<const std::string&, const std::string&> OnConfigGroupChanged;

    // How the names of the group's files end: ".json", ".groupA.json"; with the salt behind.
    static std::string FileSuffix();

    void Start();
    void OnDestroy();

private:
    void ReloadConfigOnGroupAssigned(const std::string& newGroup, const std::string& reason);
    Routine AwaitGame();
    Routine CheckForValidConfigGroupUrl(bool reloadConfigIfValid);
};
