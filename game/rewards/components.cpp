/*
 * Registers the component types of crates, cards, gifts, coupons and daily rewards, one call for
 * each type. A new component of this kind gets its include above and a line of its own below.
 */
#include "game/components.h"
#include "game/rewards/crate_animation_controller.h"
#include "game/rewards/crate_card.h"
#include "game/rewards/crate_card_animation.h"
#include "game/rewards/crate_dropped_item.h"
#include "game/rewards/popup_admin_reward.h"
#include "game/rewards/popup_coupon_claim.h"
#include "game/rewards/popup_crate_card_drop.h"
#include "game/rewards/popup_crate_open.h"
#include "game/rewards/popup_daily_rewards.h"
#include "game/rewards/skinned_crate_icon.h"

void RegisterRewardsComponents() {
    RegisterComponent<SkinnedCrateIcon>();
    RegisterComponent<DailyRewardItem>();
    RegisterComponent<DailyRewardsList>();
    RegisterComponent<PopupDailyRewards>();
    RegisterComponent<DailyRewardButton>();
    RegisterComponent<CrateAnimationController>();
    RegisterComponent<CrateCardAnimationController>();
    RegisterComponent<SingleCardAnimationController>();
    RegisterComponent<CrateCard>();
    RegisterComponent<CrateDroppedItem>();
    RegisterComponent<CrateDrops>();
    // GiftTile, GiftList and CouponRewardList have no header named after them among the includes,
    // so whoever tidies those must keep the ones that declare them.
    RegisterComponent<GiftTile>();
    RegisterComponent<GiftList>();
    RegisterComponent<CouponRewardList>();
    RegisterComponent<PopupAdminReward>();
    RegisterComponent<PopupCouponClaim>();
    RegisterComponent<PopupCrateOpen>();
    RegisterComponent<PopupCrateCardDrop>();
}
