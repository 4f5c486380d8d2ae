#pragma once

#include "game/data/config/rows/referral_reward_setting.h"
#include "game/ui/game_list.h"
#include "game/ui/popups/base_popup.h"

class Image;
class UILabel;

// A crate for having brought so many new players: locked, waiting for a tap, or collected for good.
class ReferralCrate : public BaseComponent {
public:
    static void Layout(Describe<ReferralCrate> d);

    static bool IsUnlocked(const ReferralRewardSetting& reward);
    static bool IsCollected(const ReferralRewardSetting& reward);
    static bool IsWaiting(const ReferralRewardSetting& reward) {
        return IsUnlocked(reward) && !IsCollected(reward);
    }

    void Init(const ReferralRewardSetting& reward);
    void CollectCrate();

private:
    void Refresh();

    Ref<Image> Ground, Icon;
    Ref<UILabel> ReferralRequirement;
    Ref<Object> LightRays, Checkmark, AlertIcon;
    ReferralRewardSetting RewardSetting;
};

// All of these crates, side by side.
class ReferralCrateList : public GameList<ReferralCrate, ReferralRewardSetting> {
public:
    std::vector<ReferralRewardSetting> GetDataItems() override;
};

// What inviting friends brings, how far the player has come with it, and the button that invites. The count
// only grows while no popup shows, so this one needn't follow it.
class PopupRewardedCrates : public BasePopup<PopupRewardedCrates> {
public:
    static void Layout(Describe<PopupRewardedCrates> d);

    static bool IsCrateUncollected();

    void ShowRewards() { Show(); }
    void InviteClicked();

    void OnShow() override;
    void Start();

private:
    static Ptr<const ReferralRewardSetting> GetNextCrate();
    static std::string NextCrateText();
    void ShowRules();

    Ref<UILabel> NextRequiredReferralCount, RulesLabel;
};
