/*
 * Describes an ad offer as a row of a document and passes the kind and value of its reward to the
 * base class through virtual getters. The base works out counts and label from those two texts.
 */
#pragma once

#include "game/data/config/rows/base_reward_drop_setting.h"

// What the host brings for watching an ad.
struct AdOfferSetting : BaseRewardDropSetting {
    std::string Key;
    std::string BalanceKey;
    int GemPrice = 0;
    int Weight = 0;
    std::string IconName;
    std::string PurchaseOption;

    std::string RewardType() const override { return rewardType; }
    std::string RewardValue() const override { return rewardValue; }
    RarityLevels CardRarity() const override;
    Ptr<const Sprite> IconSprite() const override;
    // Both sizes share one picture, so the base's larger gem image isn't used for offers.
    Ptr<const Sprite> IconLarge() const override { return IconSprite(); }

    static void Fields(auto& f) {
        using S = AdOfferSetting;
        f("k", &S::Key)("bk", &S::BalanceKey)("rt", &S::rewardType)("rv", &S::rewardValue)("g", &S::GemPrice);
        f("w", &S::Weight)("ico", &S::IconName)("po", &S::PurchaseOption);
    }

private:
    std::string rewardType;
    std::string rewardValue;
};
