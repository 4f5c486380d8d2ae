#pragma once

#include "game/data/config/rows/event_reward_setting.h"
#include "game/rewards/gift_popup.h"

class ApiRequest;
class ApiResponse;
class TransformToggle;
struct LootBoxSetting;

// One reward of a coupon; it reads like that of an event.
using CouponRewardDrop = EventRewardDrop;

// What the backend has given for a coupon.
struct CouponClaimResult {
    CouponClaimResult() = default;
    explicit CouponClaimResult(const ApiResponse& response);

    bool DidClaim = false;
    std::string Code;
    std::vector<CouponRewardDrop> Rewards;

    LootBoxSetting GetRewardsLootBox() const;

    static void Fields(auto& f) {
        f("code", &CouponClaimResult::Code)("rewards", &CouponClaimResult::Rewards);
    }
};

// Its rewards as tiles.
class CouponRewardList : public GiftList {
public:
    void RefreshFromResult(const CouponClaimResult& result);
};

// Redeems a coupon with the backend and lists what it is good for. That comes as a crate.
class PopupCouponClaim : public Singleton<PopupCouponClaim, GiftPopup> {
public:
    static void Layout(Describe<PopupCouponClaim> d);

    // A claim that is still under way is given up.
    void ShowForCoupon(const std::string& code);
    bool IsClaiming() const { return claim != nullptr; }
    void CollectRewards() { Hide(); }

private:
    std::string_view NoteKey() const override { return CouponNoteKey; }
    void ShowAgain(const std::string& note) override;
    void OnClaimApiResult(const CouponClaimResult& result, const std::string& code);
    void ShowClaimed(const CouponClaimResult& result);
    static void OpenCrate(const CouponClaimResult& result);

    Ref<TransformToggle> Content;
    Ref<CouponRewardList> RewardList;
    std::shared_ptr<ApiRequest> claim;
};
