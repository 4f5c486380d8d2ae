/*
 * Holds the rows that make up a tournament. TournamentEventSetting gives the period and names two
 * groups: the goal group, which shares its document key with the group id of
 * TournamentGoalSetting, and the reward group, which leads to TournamentEventRewardSetting rows
 * through Rewards. Those rows then hold the drops for a range of ranks.
 */
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/core/base_non_component.h"
#include "game/data/config/rows.h"
#include "game/data/config/rows/event_reward_setting.h"
#include "game/data/config/rows/goal_setting.h"

struct Sprite;
// Declared ahead because Rewards names the type before its definition further down.
struct TournamentEventRewardSetting;

struct TournamentGoalSlotFormats {
    // Plain texts rather than an enum, of the same kind as the GoalSlotFormat that a row carries.
    static constexpr const char *LimitedSlots = "LimitedSlots", *SlotPerGoal = "SlotPerGoal";
};

// A tournament: when it runs, its goals and its rewards.
struct TournamentEventSetting : BaseNonComponent {
    std::string Key;
    std::string Name;
    std::string GoalGroup;
    int64_t StartTimestamp = 0;
    int64_t EndTimestamp = 0;
    std::string GoalSlotFormat;
    int SlotCooldownTime = 0;
    // Rewards looks rows up by this together with the player's tier, not by the tournament's key.
    std::string RewardGroup;
    std::string SkinId;

    // Returns a reference into the row, so it is valid only as long as the row is.
    const std::string& TournamentId() const { return Key; }
    bool IsLive() const;
    bool HasEnded() const;
    int64_t TimeRemaining() const;
    bool IsWithinJoinWindow() const;
    Rows<TournamentEventRewardSetting> Rewards() const;
    Ptr<const Sprite> DefaultIcon() const;

    static void Fields(auto& f) {
        using S = TournamentEventSetting;
        f("k", &S::Key)("n", &S::Name)("tgg", &S::GoalGroup)("sts", &S::StartTimestamp);
        f("ets", &S::EndTimestamp)("gsf", &S::GoalSlotFormat)("sct", &S::SlotCooldownTime);
        f("erg", &S::RewardGroup)("sk", &S::SkinId);
    }
};

// What a range of ranks wins.
struct TournamentEventRewardSetting {
    std::string Key;
    std::string RewardGroup;
    // Must match the player's tier for Rewards to pick this row.
    std::string RewardTier;
    int LocationMax = 0;
    int RankMin = 0;
    int RankMax = 0;
    // One range of ranks can win several drops.
    std::vector<EventRewardDrop> Rewards;

    static void Fields(auto& f) {
        using S = TournamentEventRewardSetting;
        f("k", &S::Key)("g", &S::RewardGroup)("t", &S::RewardTier)("lx", &S::LocationMax)("rm", &S::RankMin);
        f("rmx", &S::RankMax)("r", &S::Rewards);
    }
};

// A reward as its two texts alone, without an icon or a title of its own.
struct TournamentEventRewardDrop : BaseRewardDropSetting {
    // The base asks through virtual methods, so the texts are kept in private members under other
    // names.
    std::string RewardType() const override { return mRewardType; }
    std::string RewardValue() const override { return mRewardValue; }

    static void Fields(auto& f) {
        using S = TournamentEventRewardDrop;
        // The private members can be named here because Fields belongs to the struct itself.
        f("t", &S::mRewardType)("v", &S::mRewardValue);
    }

private:
    std::string mRewardType;
    std::string mRewardValue;
};

struct TournamentGoalSetting : GoalSetting {
    std::string TournamentGroupId;

    // Set on construction, so the mark is there before a row is read and can be seen through a
    // plain GoalSetting.
    TournamentGoalSetting() { IsTournamentGoal = true; }

    static void Fields(auto& f) {
        // Reads the ordinary goal keys first; without this call only the group id would be filled,
        // as this Fields hides the base's.
        GoalSetting::Fields(f);
        f("tgg", &TournamentGoalSetting::TournamentGroupId);
    }
};
