/*
 * Holds message rows with up to three rewards and a text per language, and a separate drop type
 * that presents a type and a value as a common reward. The two share no data: the message keeps
 * its rewards as plain text, while a drop is read from its own short keys.
 */
#pragma once

#include "game/data/config/rows/base_reward_drop_setting.h"

// Rows of older documents; the game carries them and reads none.
struct MessageSetting {
    std::string Key;
    std::string Type;
    int64_t StartTimestamp = 0;
    int Duration = 0;
    std::string Icon;
    // Each reward is a flat group of three fields, so a fourth would need its own fields and keys.
    std::string Reward1;
    std::string Reward1Type;
    std::string Reward1Value;
    std::string Reward2;
    std::string Reward2Type;
    std::string Reward2Value;
    std::string Reward3;
    std::string Reward3Type;
    std::string Reward3Value;
    std::string MessageEN;
    std::string MessageES;
    std::string MessageFR;
    std::string MessagePT;
    std::string MessageIT;
    std::string MessageDE;

    static void Fields(auto& f) {
        using S = MessageSetting;
        f("k", &S::Key)("t", &S::Type)("st", &S::StartTimestamp)("d", &S::Duration)("i", &S::Icon);
        f("r1", &S::Reward1)("r1t", &S::Reward1Type)("r1v", &S::Reward1Value)("r2", &S::Reward2);
        f("r2t", &S::Reward2Type)("r2v", &S::Reward2Value)("r3", &S::Reward3)("r3t", &S::Reward3Type);
        f("r3v", &S::Reward3Value)("men", &S::MessageEN)("mes", &S::MessageES)("mfr", &S::MessageFR);
        f("mpt", &S::MessagePT)("mit", &S::MessageIT)("mde", &S::MessageDE);
    }
};

// A reward sent with a message.
struct MessageDrop : BaseRewardDropSetting {
    // Overrides let code that knows only the base reward read this one.
    std::string RewardType() const override { return rewardType; }
    std::string RewardValue() const override { return rewardValue; }

    static void Fields(auto& f) { f("t", &MessageDrop::rewardType)("v", &MessageDrop::rewardValue); }

private:
    std::string rewardType;
    std::string rewardValue;
};
