#pragma once

#include <optional>

#include "game/data/config/rows/base_reward_drop_setting.h"

struct Sprite;

struct EventObjectiveGoalTypes {
    static constexpr const char* Milestones = "Milestones";
};

// A reward of an event or a tournament.
struct EventRewardDrop : BaseRewardDropSetting {
    std::string IconNameOverride;
    std::string TitleOverride;

    std::string RewardType() const override { return rewardType; }
    std::string RewardValue() const override { return rewardValue; }
    Ptr<const Sprite> IconSprite() const override;
    static Color IconSpriteColor() { return {}; }
    // Makes it a reward of cards from that loot table.
    void ChooseCard(std::string_view lootTable);
    double Quantity() const;
    std::string QuantityLabel() const;
    std::string Label() const;

    static void Fields(auto& f) {
        using S = EventRewardDrop;
        f("t", &S::rewardType)("v", &S::rewardValue)("i", &S::IconNameOverride)("ti", &S::TitleOverride);
    }

private:
    std::string rewardType;
    std::string rewardValue;
};

// A goal has a reward only if that has a value.
inline bool IsPresent(const std::optional<EventRewardDrop>& reward) {
    return reward && !reward->RewardValue().empty();
}

// One step of an event's reward track.
struct EventRewardSetting {
    std::string Key;
    int Order = 0;
    std::string TrophyName;
    double GoalTarget = 0;
    std::optional<EventRewardDrop> Reward;         // paid when the event ends
    std::optional<EventRewardDrop> InEventReward;  // paid at the event as soon as the step is reached

    static std::string GoalType() { return EventObjectiveGoalTypes::Milestones; }
    std::string Title() const;
    std::string GoalDescription() const;
    bool AwardsTrophy() const { return !TrophyName.empty(); }
    Ptr<const Sprite> TrophySprite() const;
    // A blank one until it is won.
    Ptr<const Sprite> SmallTrophySprite(bool isWon) const;
    // What stands for the step where there is room for one reward only.
    EventRewardDrop ShownReward() const;

    static void Fields(auto& f) {
        using S = EventRewardSetting;
        f("k", &S::Key)("o", &S::Order)("tph", &S::TrophyName)("gt", &S::GoalTarget)("rd", &S::Reward);
        f("erd", &S::InEventReward);
    }
};
