/*
 * Fills analytics records from the saved state of an event and hands them back; sending is left to
 * the caller. About lays down the event's identity and balance for the start, goal and claim
 * reports, and ProgressOf adds the figures on play so far to the last two. A missing setting or
 * balance gives empty strings instead of stopping a report.
 */
#include "game/events/event_report.h"

#include "game/core/time_manager.h"
#include "game/data/config/rows/event_balance_setting.h"
#include "game/data/config/rows/event_setting.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state_query.h"
#include "game/events/event_manager.h"
#include "game/goals/event_leaderboard_manager.h"

namespace {

Ptr<const EventBalanceSetting> BalanceOf(const EventState& event) {
    auto setting = event.eventSetting();
    // Null both for an event without a setting and for a setting without its balance, so callers
    // need a single test.
    return setting ? setting->BalanceSettings() : nullptr;
}

std::string BalanceVersionOf(const EventState& event) {
    auto balance = BalanceOf(event);
    return balance ? balance->VersionId : "";
}

AnalyticEventData About(const EventState& event, const char* name) {
    auto setting = event.eventSetting();
    return AnalyticEventData(name)
        .Add("liveops_id", event.Key)
        .Add("liveops_balance_id", setting ? setting->BalanceKey() : "")
        .Add("liveops_balance_version", BalanceVersionOf(event));
}

AnalyticProperties ProgressOf(const EventState& event) {
    return {{"liveops_pps", GameStateQuery::LocationProfitPerSecond(event.Key)},
            {"liveops_game_time", event.GameTimeSpentInEvent},
            {"liveops_gem_spend", event.GemsSpentInEvent},
            {"liveops_time_remain_at_join", event.EventTimeLeftWhenJoined()},
            {"liveops_milestone_count", event.AllClearedGoals().size()}};
}

}  // namespace

AnalyticEventData EventReport::OfStart(const EventState& event) {
    // The time left here is that at joining, while OfGoal puts the time left now under the same
    // name.
    return About(event, "liveops_start").Add("liveops_time_left", event.EventTimeLeftWhenJoined());
}

AnalyticEventData EventReport::OfGoal(const EventState& event, const EventRewardGoalState& goal) {
    return About(event, "liveops_goal")
        .Add("goal_id", goal.RewardKey)
        .Add("liveops_time_left", event.TimeRemaining())
        .Add("liveops_time_since_join", TimeManager::TimeSince(event.StartedTimestamp))
        .Add(ProgressOf(event));
}

AnalyticEventData EventReport::OfPurchase(const EventState& event, const EventOfferSetting& offer) {
    AnalyticEventData report("liveops_offer_purchase");
    // Each gem reward in the offer is added as earned gems, so one with 50 and 100 gems makes two
    // calls; rewards of other types are passed over.
    for (const EventOfferRewardSetting& reward : offer.Rewards)
        if (reward.Type == EventOfferRewardTypes::Gems) report.AddGemEarn(reward.Quantity);
    return report.Add("offer_id", offer.Key)
        .Add("liveops_time_remain", event.TimeRemaining())
        .Add("liveops_balance_version", BalanceVersionOf(event));
}

AnalyticEventData EventReport::OfClaim(const EventState& event) {
    AnalyticEventData report = About(event, "liveops_reward");
    report.Add("liveops_reward_tier", EventManager::GetPlayerRewardTier(event.Key)).Add(ProgressOf(event));
    if (auto balance = BalanceOf(event)) report.Add({{"liveops_balance_id", balance->BalanceSetId}});
    // Rank and view count go in only while there is an active leaderboard state; otherwise the
    // report goes without both keys.
    if (auto leaderboard = EventLeaderboardManager::ActiveEventLeaderboardState())
        report.Add("liveops_leaderboard_interaction_count", event.EventTournamentViewCount)
            .Add("leaderboard_rank", leaderboard->PlayerRank());
    return report;
}
