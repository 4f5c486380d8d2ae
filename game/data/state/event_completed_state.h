/*
 * Keeps the result of a finished event as two texts, the event's key and the trophy's name, and
 * offers the lookups that go with them.
 */
#pragma once

#include <string_view>

#include "game/data/state/saved_record.h"

struct EventSetting;
struct Sprite;

// The trophy that a finished event has earned.
class EventCompletedState : public SavedRecord {
public:
    EventCompletedState() = default;
    EventCompletedState(std::string_view eventId, std::string_view rewardType)
        : Key(eventId), RewardType(rewardType) {}

    OrNull<std::string> Key;  // the event's
    OrNull<std::string> RewardType;

    static void Fields(auto& f) {
        f("eid", &EventCompletedState::Key)("rt", &EventCompletedState::RewardType);
    }

    // Both an empty name and the literal "None" mean that no trophy was earned.
    bool HasCompleted() const { return !RewardType.empty() && RewardType != "None"; }
    Ptr<const EventSetting> GetEventCompletedSetting() const;
    static Ptr<const Sprite> GetTrophySprite(std::string_view reward);
    static std::string GetRewardTitle(std::string_view reward);
};
