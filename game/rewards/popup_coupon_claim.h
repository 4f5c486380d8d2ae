#pragma once

#include "game/data/config/event_reward_setting.h"
#include "game/rewards/gift_popup.h"

class ApiRequest;
class ApiResponse;
class TransformToggle;
struct LootBoxSetting;

// What the backend has given for a coupon.
struct CouponClaimResult {
    explicit CouponClaimResult(const ApiResponse& response);

    bool DidClaim = false;
    std::string Code;
    std::vector<EventRewardDrop> Rewards;

    LootBoxSetting GetRewardsLootBox() const;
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
    void OnClaimApiResult(const CouponClaimResult& result, const std::string& code);
    static void OpenCrate(const CouponClaimResult& result);

    Ref<TransformToggle> Content;
    Ref<GiftList> RewardList;
    std::shared_ptr<ApiRequest> claim;
};
