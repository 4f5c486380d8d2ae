#pragma once

#include <functional>

#include "game/core/game_access.h"
#include "game/data/config/rows/base_reward_drop_setting.h"

// The kinds of thing that a gift can name, besides a boost by its key. Crates have the names of their looks.
struct AdminRewardTypes {
    static constexpr const char *Crate1 = "Crate1", *Crate2 = "Crate2", *Crate3 = "Crate3",
                                *Crate4 = "Crate4", *Crate5 = "Crate5", *Crate6 = "Crate6",
                                *Manager1 = "Manager1", *Manager2 = "Manager2";
    static constexpr const char *Gems = "Gems", *Tokins = "Tokins", *Cash = "Cash", *Cards = "Card",
                                *Strain = "Strain", *ManagerCards = "ManagerCard";

    // Nothing for a type that isn't known.
    static Ptr<const Sprite> IconFromType(std::string_view type);
};

// One thing in a gift, as its link names it.
struct AdminRewardEntry {
    std::string Type, Quantity, Value;

    static void Fields(auto& f) {
        using S = AdminRewardEntry;
        f("reward", &S::Type)("qty", &S::Quantity)("val", &S::Value);
    }
};

// The cards of a gift: "3:hats" are three of one card from the loot table "hats".
struct AdminCardDropSetting : BaseRewardDropSetting {
    static AdminCardDropSetting FromRewardMessage(std::string type, std::string value);
    static AdminCardDropSetting FromRewardDict(const AdminRewardEntry& entry) {
        return FromRewardMessage(entry.Type, entry.Value);
    }

    std::string RewardType() const override { return mRewardType; }
    std::string RewardValue() const override { return mRewardValue; }

private:
    std::string mRewardType, mRewardValue;
};

// One thing in a gift, which is known to be grantable: how it is listed, and how it is given.
struct AdminReward {
    // What the things of one gift have come to so far.
    struct Totals {
        int Gems = 0;
        double Cash = 0;
    };

    Ptr<const Sprite> Ground;
    std::string Quantity;
    std::function<void(Totals&)> Grant;
    Ptr<const Sprite> Icon;

    // From a list such as [{"reward": "Gems", "qty": "25"}], without what can't be granted.
    static std::vector<AdminReward> ReadList(const std::string& json);
};
