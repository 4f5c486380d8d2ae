/*
 * Stages the reward popups: gifts, coupons, the daily calendar, crates and card drops. All helpers
 * but the one for gifts let the game play for a moment after opening the popup, so that the sample
 * shows it further on than its first frame. The crate helpers also tap their way into the opening.
 */
#include "game/core/time_manager.h"
#include "game/data/state/game_state.h"
#include "game/rewards/popup_admin_reward.h"
#include "game/rewards/popup_coupon_claim.h"
#include "game/rewards/popup_crate_card_drop.h"
#include "game/rewards/popup_crate_open.h"
#include "game/rewards/popup_daily_rewards.h"
#include "tests/support/fast_game.h"
#include "tests/support/popup_samples.h"
#include "tests/support/test_mail.h"

namespace {

// Opens a crate and taps so many times.
void OpenCrate(std::string_view boxId, int taps) {
    PopupCrateOpen::Instance()->OpenLootBox(boxId);
    FastGame::Play(1.5);
    while (taps-- > 0) PopupCrateOpen::Instance()->OnPlayerTap();
    FastGame::Play(1);
}

// Taps until the drop root is active, however many taps this box takes, so the sample needn't know
// how much is in it. The loop has no other way out, and no time is played between the taps.
void ReviewCrate(std::string_view boxId) {
    auto popup = PopupCrateOpen::Instance();
    popup->OpenLootBox(boxId);
    FastGame::Play(1.5);
    while (!popup->CrateDropRoot->Active()) popup->OnPlayerTap();
    FastGame::Play(1);
}

void ShowCard(std::string_view tableId) {
    auto drop = std::make_shared<LootDropData>("sample");
    drop->AssignFromLootTable(tableId);
    // The drop is filled from its table and awarded before the popup gets it.
    drop->Award();
    PopupCrateCardDrop::Instance()->ShowForLootDrop(drop);
    FastGame::Play(1.5);
}

void ShowCalendar(int day) {
    GameAccess::gameState()->DailyRewardCollectIndex = day;
    PopupDailyRewards::Instance()->ShowDailyRewards();
    FastGame::Play(0.2);
}

void ShowGift() {
    PopupAdminReward::Instance()->ShowForReward(
        R"([{"reward": "Gems", "qty": "100"}, {"reward": "Cash", "qty": "250000"}, {"reward": "Crate3", "qty": "1"},
            {"reward": "profit-2x-4h", "qty": "1"}, {"reward": "Card", "qty": "1", "val": "2:gear-rare"}])",
        "Thank you for playing from the very first day! Here is something for your shop.");
}

// The backend is given SPRING whatever code is asked for. The refused sample relies on this:
// AUTUMN has no entry in the file that IssueCoupon writes.
void ShowCoupon(const std::string& code) {
    TestMail::IssueCoupon("SPRING", R"([{"t": "Gems", "v": "50"}, {"t": "Card", "v": "2:gear-rare"},
                                        {"t": "Boost", "v": "profit-2x-4h"}])");
    PopupCouponClaim::Instance()->ShowForCoupon(code);
    FastGame::Play(0.5);
}

const PopupSamples samples = {
    {"PopupAdminReward", ShowGift},
    {"PopupCouponClaim", [] { ShowCoupon("SPRING"); }},
    {"PopupCouponClaim.refused", [] { ShowCoupon("AUTUMN"); }},
    {"PopupDailyRewards", [] { ShowCalendar(14); }},
    {"PopupDailyRewards.waiting",
     [] {
         // Marks a reward as collected at this very moment, which is all that sets this sample
         // apart from the plain one for the same day.
         GameAccess::gameState()->LastDailyRewardCollectTime = TimeManager::Time();
         ShowCalendar(14);
     }},
    {"PopupCrateOpen", [] { OpenCrate("LootBox5", 1); }},
    {"PopupCrateOpen.gems", [] { OpenCrate("LootBox1", 0); }},
    {"PopupCrateOpen.review", [] { ReviewCrate("LootBox3"); }},
    {"PopupCrateCardDrop", [] { ShowCard("set-royal-crown"); }},
};

}  // namespace
