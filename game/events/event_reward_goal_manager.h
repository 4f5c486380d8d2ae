#pragma once

#include "game/core/base_game_manager.h"

class BaseEventRewardGoalProcessor;
class EventRewardGoalState;

// Keeps the goals of an event's reward track: makes them when the player comes there, and marks each as
// reached when its time has come. What they bring is paid when the event has ended.
class EventRewardGoalManager : public BaseGameManager<EventRewardGoalManager> {
public:
    // Null, with an error in the log, for a type that the game doesn't know.
    static std::unique_ptr<BaseEventRewardGoalProcessor> GetProcessor(const std::string& goalType,
                                                                      const EventRewardGoalState& goalState);

    // Drops the goals that the event's document no longer has, unless they are reached, and makes the new
    // ones.
    void ScanForInvalidGoals();

    void Start();
    void Update();

private:
    // Both do nothing outside events.
    void AddGoalListeners();
    void RemoveGoalListeners();
};
