/*
 * Sends a coupon's code to the backend, filters the rewards that come back and pays them as one
 * crate. ShowForCoupon starts the request, and OnClaimApiResult shows the limit, shows the rewards
 * or, while the player is choosing a saved game, leaves a note for the chosen one. Closing the
 * popup then opens the crate through the payment held by the base class.
 */
#include "game/rewards/popup_coupon_claim.h"

#include "engine/data/record.h"
#include "game/account/popup_cloud_save.h"
#include "game/app/analytics_manager.h"
#include "game/core/api_request.h"
#include "game/data/config/rows/loot_box_setting.h"
#include "game/events/event_manager.h"
#include "game/events/event_reward_tile.h"
#include "game/rewards/popup_crate_open.h"
#include "game/ui/transform_toggle.h"

namespace {

GiftLook LookOf(const CouponRewardDrop& reward) {
    auto plain = reward.RewardType() == RewardDropTypes::Boost ? "tile-orange" : "tile-violet";
    return {reward.IconSprite(), EventRewardTile::GroundOf(reward, FindSprite(plain)), reward.Label()};
}

bool FitsIntoCrate(const CouponRewardDrop& reward) {
    // Converted on trial, just to see what the crate would get. An amount must be above zero and
    // within the limit for its type: 100 cards pass, 101 don't, while gems may go up to 100000.
    // The entry must also name a loot table.
    auto entry = LootBoxEntrySetting::CreateFromEventReward(reward, "", CrateSkinType::Crate1);
    int most = reward.RewardType() == RewardDropTypes::Cards ? GiftLimits::Cards : GiftLimits::Pieces;
    return entry.QuantityMin > 0 && entry.QuantityMin <= most && !entry.LootTable().empty();
}

}  // namespace

CouponClaimResult::CouponClaimResult(const ApiResponse& response) : Code(response.Get("code").Text()) {
    std::vector<CouponRewardDrop> named;
    // Rewards that can't be read leave DidClaim false, which the popup treats like a coupon that
    // gives nothing.
    if (!FromJson(response.Get("rewards").Text(), named)) return;
    for (const CouponRewardDrop& reward : named)
        if (Rewards.size() < GiftLimits::Things && FitsIntoCrate(reward)) Rewards.push_back(reward);
    DidClaim = !Rewards.empty();
}

LootBoxSetting CouponClaimResult::GetRewardsLootBox() const {
    LootBoxSetting box{.Id = Code + "_rewards"};
    for (const CouponRewardDrop& reward : Rewards)
        if (auto entry = LootBoxEntrySetting::CreateFromEventReward(reward, box.Id, CrateSkinType::Crate1);
            !entry.BoxId.empty())
            box.BoxEntries.push_back(std::move(entry));
    return box;
}

void CouponRewardList::RefreshFromResult(const CouponClaimResult& result) {
    std::vector<GiftLook> looks;
    std::ranges::transform(result.Rewards, std::back_inserter(looks), LookOf);
    Show(std::move(looks));
}

void PopupCouponClaim::Layout(Describe<PopupCouponClaim> d) {
    using P = PopupCouponClaim;
    d.Field("Content", &P::Content)
        .Field("RewardList", &P::RewardList)
        .Action("CollectRewards", &P::CollectRewards);
}

void PopupCouponClaim::ShowForCoupon(const std::string& code) {
    if (IsVisible()) Hide();
    Show();
    Content->Show("Loading");
    if (claim) {
        // The callback goes first, so that the cancelled request can't report its result to the
        // popup, which by then waits for the new one.
        claim->Callback = nullptr;
        claim->Cancel();
    }
    claim = std::make_shared<ApiRequest>("/players/coupon/claim");
    claim->AddField("code", code);
    claim->Callback = [self = Ref(this), code](const ApiResponse& response) {
        // The popup may be gone by the time the answer comes.
        if (self) self->OnClaimApiResult(CouponClaimResult(response), code);
    };
    claim->Send();
}

void PopupCouponClaim::OnClaimApiResult(const CouponClaimResult& result, const std::string& code) {
    // Cleared whatever the answer was, as IsClaiming goes by this pointer.
    claim = nullptr;
    analyticsManager()->Send(result.DidClaim ? "coupon_claim" : "coupon_claim_limit_reached",
                             {{"code", code}});
    if (!result.DidClaim)
        Content->Show("LimitReached");
    else if (PopupCloudSave::IsChoiceOpen())
        OweToChosenGame(ToJson(result));
    else
        ShowClaimed(result);
}

void PopupCouponClaim::ShowAgain(const std::string& note) {
    // DidClaim isn't among the saved fields and stays false here; ShowClaimed doesn't look at it.
    if (CouponClaimResult result; FromJson(note, result)) ShowClaimed(result);
}

// By now the coupon is used up: it comes back for a player who didn't wait for it.
void PopupCouponClaim::ShowClaimed(const CouponClaimResult& result) {
    Content->Show("Claimed");
    if (!IsVisible()) Show();
    RewardList->RefreshFromResult(result);
    // The result is copied into the payment, since the reference doesn't last until the popup
    // closes.
    Owe(ToJson(result), [result] { OpenCrate(result); });
}

// Coupons name the main game's loot tables, which an event doesn't have.
void PopupCouponClaim::OpenCrate(const CouponClaimResult& result) {
    // Empty outside an event, where there is no need to change the place.
    std::string place = EventManager::IsCurrentLocationEvent() ? EventManager::MainLocationToReturnTo() : "";
    PopupCrateOpen::Instance()->OpenLootBox(result.GetRewardsLootBox(), place);
}
