#pragma once

#include "game/account/base_link_action.h"
#include "game/core/base_game_manager.h"

// Something that those who run the game could ask of it for a whole segment of players.
class BaseLiveOpsAction : public BaseNonComponent {
public:
    virtual std::vector<std::string_view> ActionIds() const { return {}; }
    virtual bool ReadyToProcess() const { return true; }
    virtual void Process(const Link&) {}

    bool ShouldProcess(const OrderedMap<std::string, int>& parameters) const {
        return std::ranges::any_of(ActionIds(), [&](std::string_view id) { return parameters.contains(id); });
    }
};

// Names the player's segment, which nothing goes by so far.
class AssignSegment : public BaseLiveOpsAction {
public:
    std::vector<std::string_view> ActionIds() const override { return {"assignSegment"}; }
    bool ReadyToProcess() const override { return gameState() && gameScene(); }
};

// Holds those actions. No link reaches them yet.
class LiveOpsActionManager : public BaseGameManager<LiveOpsActionManager> {
public:
    std::vector<std::unique_ptr<BaseLiveOpsAction>> ActionProcessors;

    void OnBootupStarted() override { ActionProcessors.push_back(std::make_unique<AssignSegment>()); }
};
