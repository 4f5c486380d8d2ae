/*
 * Takes the player's tournaments from joining to payout, with the saved AllTournamentState as the
 * shared record. Heartbeat clears out settled records once, offers an introduction still owed, and
 * then tries to join at intervals. A successful join hands out goals and may lead to the
 * introduction popup. The lookups read either the saved records, for what the player takes part
 * in, or the calendar, for what is on. Collecting removes the record, and with it the bar to
 * joining the next tournament.
 */
#include "game/goals/tournament_event_manager.h"

#include "game/app/analytics_manager.h"
#include "game/app/test_group_manager.h"
#include "game/core/time_manager.h"
#include "game/data/config/game_settings.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/texts/language.h"
#include "game/data/state/first_record.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/lost_for_good.h"
#include "game/data/state/tournament_event_state.h"
#include "game/goals/popup_tournament_join.h"
#include "game/goals/tournament_goal_manager.h"
#include "game/location/game_scene.h"
#include "game/rewards/popup_crate_open.h"
#include "game/ui/popups/popup_controller.h"

namespace {

// The time between two attempts to join, so a failed one is simply tried again at a later beat.
constexpr double heartbeatSeconds = 10;

Ptr<TournamentEventState> FirstSaved(auto test) { return FirstRecord(&GameState::AllTournamentState, test); }

auto& Calendar() { return GameAccess::gameSettingsManager()->Settings().Tournaments; }

// Null can mean that there is no such record or that its row has gone from the configuration.
Ptr<const TournamentEventSetting> SettingOf(Ptr<TournamentEventState> tournament) {
    return tournament ? tournament->TournamentSetting() : nullptr;
}

void ReportClaim(const TournamentEventState& tournament) {
    AnalyticsManager::NewStatCall("tournament_end_claim", tournament.StatProperties())
        .Add("tournament_session_count", tournament.EventSessionNumber())
        .Add("tournament_gems_spent", tournament.GemsSpentInEvent)
        .Add("tournament_time_remain_at_join", tournament.EventTimeLeftWhenJoined())
        .Add("tournament_goals_cleared", tournament.TotalGoalsCleared)
        .Add("tournament_view_count", tournament.TournamentViewCount)
        .Add("tournament_how_to_earn_count", tournament.HowToEarnCount)
        .Add("tournament_score", tournament.PlayerScore())
        .Add("tournament_rank", tournament.PlayerRank())
        .Send();
}

}  // namespace

bool TournamentEventManager::IsPlayerEligible() { return GameStateQuery::LocationUnlockedCount() > 1; }

// Returns a list of its own that shares the records, so a caller may erase from the saved map
// while walking it, as RemoveWhatOwesNothing does. Without a game state it is empty.
std::vector<Shared<TournamentEventState>> TournamentEventManager::AllTournamentsWithState() {
    std::vector<Shared<TournamentEventState>> all;
    if (auto game = gameState())
        for (auto& [key, tournament] : game->AllTournamentState) all.push_back(tournament);
    return all;
}

Ptr<TournamentEventState> TournamentEventManager::ActiveTournamentState() {
    // A record alone is not enough: AutoJoinTournament creates it before the server has answered,
    // so joining is tested separately.
    return FirstSaved([](auto& t) {
        return t.HasJoinedTournament() && !t.HasCollectedRewards && !t.IsLeaderboardEvent() && t.IsLive();
    });
}

// One whose prizes the configuration has lost can't be paid now.
Ptr<TournamentEventState> TournamentEventManager::TournamentWithUncollectedRewards() {
    // Such a tournament doesn't hold up the next join either. While its row exists
    // RemoveWhatOwesNothing keeps the record, so it can still be paid once its prizes are back.
    return FirstSaved(
        [](auto& t) { return !t.IsLeaderboardEvent() && t.HasUncollectedRewards() && !t.Rewards().empty(); });
}

Ptr<TournamentEventState> TournamentEventManager::UncollectedOrActiveTournamentState() {
    auto uncollected = TournamentWithUncollectedRewards();
    return uncollected ? uncollected : ActiveTournamentState();
}

Ptr<TournamentEventState> TournamentEventManager::UncollectedEventTournamentState() {
    return FirstSaved([](auto& t) { return t.IsLeaderboardEvent() && t.HasUncollectedRewards(); });
}

Ptr<const TournamentEventSetting> TournamentEventManager::ActiveTournamentSetting() {
    return SettingOf(ActiveTournamentState());
}

Ptr<const TournamentEventSetting> TournamentEventManager::UncollectedTournamentSetting() {
    return SettingOf(TournamentWithUncollectedRewards());
}

Ptr<const TournamentEventSetting> TournamentEventManager::LiveTournamentSetting() {
    return FirstWhere(Calendar(), &TournamentEventSetting::IsLive);
}

Ptr<const TournamentEventSetting> TournamentEventManager::NextUpcomingTournament() {
    // The time is read once, so all rows are measured against the same moment. With a limit of
    // 3600, a start 3600 ahead counts, while 3601 ahead is too far and 0 has already begun.
    return FirstWhere(Calendar(), [now = TimeManager::Time()](auto& tournament) {
        int64_t wait = tournament.StartTimestamp - now;
        return wait > 0 && wait <= defaultSettings()->EventComingSoonLimit;
    });
}

Ptr<const TournamentEventSetting> TournamentEventManager::LiveOrUpcomingTournament() {
    auto live = LiveTournamentSetting();
    return live ? live : NextUpcomingTournament();
}

Ptr<const TournamentEventSetting> TournamentEventManager::UncollectedOrLiveTournamentSetting() {
    auto uncollected = TournamentWithUncollectedRewards();
    return uncollected ? uncollected->TournamentSetting() : LiveTournamentSetting();
}

std::string TournamentEventManager::GetPlayerTier(std::string_view tournamentId) {
    auto tournament = gameSettingsManager()->FindTournament(tournamentId);
    return GetPlayerEventTournamentTier(tournament ? tournament->RewardGroup : "");
}

std::string TournamentEventManager::GetPlayerEventTournamentTier(std::string_view rewardGroup) {
    int location = GameStateQuery::HighestUnlockedLocationNumber();
    // Takes the first row of the group that reaches the player's location, so a group's rows must
    // lie in ascending order of LocationMax. With maxima 3 and 6, location 5 fails the first and
    // gets the tier of the second.
    for (auto& row : gameSettingsManager()->Settings().TournamentRewards)
        if (row.RewardGroup == rewardGroup && row.LocationMax >= location) return row.RewardTier;
    return "1";
}

Routine TournamentEventManager::Heartbeat() {
    // The steps below use the game state without testing it, so none may run before it is there.
    co_await Until([] { return gameScene() && gameState(); });
    co_await NextFrame();
    RemoveWhatOwesNothing();
    // Picks up an introduction that the last run had no good moment for.
    CheckToIntroduce();
    while (true) {
        CheckToAutoJoinAvailableTournament();
        co_await Seconds(heartbeatSeconds);
    }
}

void TournamentEventManager::RemoveWhatOwesNothing() {
    for (auto& tournament : AllTournamentsWithState()) {
        if (tournament->IsLeaderboardEvent()) continue;
        // With its row present, a tournament is settled once it is over and owes nothing. Without
        // the row that can't be told, so IsLostForGood decides from the key and the time of
        // joining.
        bool isSettled = tournament->TournamentSetting()
                             ? tournament->HasTournamentEnded() && !tournament->HasUncollectedRewards()
                             : IsLostForGood(tournament->Key, tournament->JoinedTimestamp);
        if (isSettled) RemoveTournamentState(tournament->Key);
    }
}

void TournamentEventManager::CheckToAutoJoinAvailableTournament() {
    if (!gameState() || TestGroupManager::IsInGroup("tournament_disabled")) return;
    // The pending test keeps a slow answer from leading to a second request at the next beat. An
    // uncollected tournament blocks joining just as a running one does.
    if (joinApiRequest.IsPending() || UncollectedOrActiveTournamentState() || !IsPlayerEligible()) return;
    // The callback is empty because nobody waits for the result.
    if (auto live = LiveTournamentSetting(); live && live->IsWithinJoinWindow())
        AutoJoinTournament(live->Key, [](const JoinTournamentResult&) {});
}

void TournamentEventManager::AutoJoinTournament(const std::string& tournamentId,
                                                const JoinCallback& callbackWithJoinResult) {
    // Captures by reference, which holds only because it is called before this function returns.
    // The callback passed to Send must copy what it needs.
    auto refuse = [&](std::string_view label, std::string_view english) {
        callbackWithJoinResult(JoinTournamentResult::Refused(Language::Lookup(label, english)));
    };
    auto setting = gameSettingsManager()->FindTournament(tournamentId);
    TournamentJoin join;
    // An unknown tournament and one that isn't live both leave Record null and get the same
    // refusal. The record may stem from an earlier attempt, so the next test asks whether he
    // really joined.
    if (setting && setting->IsLive())
        join.Record = Shared(gameState()->FindOrCreateTournamentState(tournamentId));
    if (!join.Record) return refuse("tournament_not_found", "Tournament not active, try again later.");
    if (join.Record->HasJoinedTournament())
        return refuse("tournament_already_join", "Already joined tournament");

    join.Tier = GetPlayerTier(tournamentId);
    join.StatName = "tournament_join";
    join.Failure = Language::Lookup("tournament_join_error", "Error joining tournament, try again later.");
    // Goals come first, so the caller's callback already finds them assigned. The introduction
    // comes last, and a failed join gets neither.
    join.Send(joinApiRequest, [record = join.Record, setting, callbackWithJoinResult](auto& result) {
        if (result.Success()) TournamentGoalManager::Instance()->AssignAvailableGoals();
        callbackWithJoinResult(result);
        if (result.Success()) IntroduceKind(*record, setting->SkinId);
    });
}

// Only the first tournament of a kind is introduced.
void TournamentEventManager::IntroduceKind(TournamentEventState& tournament, const std::string& skinId) {
    // The first tournament with a skin adds it to the list and keeps its flag, so CheckToIntroduce
    // offers the popup. A second one with that skin finds it there and is marked as seen, so
    // CheckToIntroduce passes over it.
    auto& seen = gameState()->TournamentTypesSeen;
    if (std::ranges::count(seen, skinId) > 0)
        tournament.HasSeenTournamentStartedInterstitial = true;
    else
        seen.push_back(skinId);
    CheckToIntroduce();
}

// The popup waits for a good moment, which may only come after the next start.
void TournamentEventManager::CheckToIntroduce() {
    auto tournament = ActiveTournamentState();
    if (!tournament || tournament->HasSeenTournamentStartedInterstitial) return;
    // Without a popup instance nothing is marked as seen, so a later call can still introduce the
    // tournament.
    if (auto popup = PopupTournamentJoin::Instance()) popup->CheckToShow();
}

// The crate goes by the rank of the tournament that waits to be collected, so it is packed first.
void TournamentEventManager::CollectRewardsForTournament(Shared<TournamentEventState> tournament) {
    if (!tournament || tournament->HasCollectedRewards) return;
    auto box = tournament->GetEarnedRewardsLootBox();
    // Set before the crate opens, so a second call for the same record returns at the top and
    // can't pay twice.
    tournament->HasCollectedRewards = true;
    // A rank that has won nothing has no box: no crate opens and no claim is reported, but the
    // record still goes.
    if (box) {
        PopupCrateOpen::Instance()->OpenLootBox(*box, box->TargetLocationId);
        ReportClaim(*tournament);
    }
    RemoveTournamentState(tournament->Key);
}

// The key is taken by value because callers pass the Key of the very record being erased, which a
// reference might outlive.
void TournamentEventManager::RemoveTournamentState(std::string key) {
    gameState()->AllTournamentState.erase(key);
}

// This also drops the records of events' cash leaderboards, which lie in the same map.
void TournamentEventManager::ResetAllTournamentData() { gameState()->AllTournamentState.clear(); }

void TournamentEventManager::ShowTournamentTutorial() { popupController()->HideAll(); }
