/*
 * Limits and counts the rewards given for videos that failed to play: IsPlayerUnderLimit has to be
 * asked before GrantAdViewReward, which checks no limit itself.
 */
#include "game/boosts/ad_fail_reward_manager.h"

#include "game/app/analytics_manager.h"
#include "game/app/popup_message.h"
#include "game/core/timer_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/game_state.h"

bool AdFailRewardManager::IsPlayerUnderLimit() {
    if (TimerManager::HasFinished("adfail_24", true)) {
        // The count runs in windows of 86400 seconds, one day, and a new window opens at the first
        // question after the old one has ended. With a limit of 3, counts of 0, 1 and 2 pass and 3
        // is refused until then.
        gameState()->TotalAdFailRewardsLast24 = 0;
        TimerManager::SetTimeLeft("adfail_24", 86400);
    }
    return gameState()->TotalAdFailRewardsLast24 < defaultSettings()->AdViewFailRewardLimit;
}

void AdFailRewardManager::GrantAdViewReward() {
    GameState& game = *gameState();
    game.TotalAdFailRewardsLast24++;
    analyticsManager()->Send("reward_on_ad_failed",
                             {{"ad_fail_rewards_last24", game.TotalAdFailRewardsLast24},
                              {"ad_views_last_24", game.TotalAdsViewedLast24},
                              {"ad_views_total", game.TotalAdsViewed}});
    PopupMessage::Show(
        Language::Lookup("ad_fail_reward_title", "Success!"),
        Language::Lookup(
            "ad_fail_reward_body",
            "There was a problem playing the video, but corporate granted your reward anyways!"));
}
