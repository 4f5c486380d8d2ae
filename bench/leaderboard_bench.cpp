// Leaderboards: what an event's list of 200 costs, and where a player ends among a tournament's rivals.
#include <benchmark/benchmark.h>

#include "engine/draw/graphics.h"
#include "engine/engine.h"
#include "game/game.h"
#include "game/goals/popup_event_tournament.h"
#include "game/goals/popup_goal_tournament.h"
#include "game/goals/popup_goals.h"
#include "game/goals/popup_goals_chests.h"
#include "game/goals/popup_goals_list.h"
#include "game/rewards/popup_daily_rewards.h"
#include "game/store/daily_deal_manager.h"
#include "game/store/free_crates.h"
#include "game/store/popup_store.h"
#include "game/store/store_daily_deal_slot.h"
#include "tests/support/fast_game.h"
#include "tests/support/player.h"
#include "tests/support/test_leaderboards.h"

namespace {

// With its first frame, the drawing aside. The rows are made the first time only.
void OpenLeaderboard(benchmark::State& state) {
    FastGame game;
    game.Boot();
    TestLeaderboards::JoinEvent(60, 9e6);
    auto popup = PopupEventTournament::Instance();
    // With 1 the rows are made here, before the timing; with 0 the timed opening makes them.
    if (state.range(0)) popup->Show();
    PlayFrame(0.02);
    for (auto _ : state) {
        popup->Show();
        PlayFrame(0.02);
        popup->Hide();
    }
}
BENCHMARK(OpenLeaderboard)->ArgName("again")->Arg(0)->Arg(1)->Iterations(1)->Unit(benchmark::kMillisecond);

void DrawnLeaderboard(benchmark::State& state) {
    FastGame game;
    game.Boot();
    TestLeaderboards::JoinEvent(60, 9e6);
    PopupEventTournament::Instance()->Show();
    // The second of play and the first drawing stay out of the time, so the loop measures a
    // leaderboard that is already open.
    game.Play(1);
    if (!graphics().OpenOffScreen(1280, 720)) return state.SkipWithError("nothing to draw with");
    DrawWorld();
    for (auto _ : state) {
        PlayFrame(0.02);
        DrawWorld();
        graphics().Wait();
    }
    // Pixels filled over the pixels of one screen: 2,764,800 would give 3. Read before the
    // graphics are closed.
    state.counters["screens filled"] = graphics().Filled() / (1280 * 720);
    graphics().Close();
}
BENCHMARK(DrawnLeaderboard)->Iterations(50)->Unit(benchmark::kMillisecond);

// Takes all that costs nothing: the free crates, the day's reward and free deal, his goals and their chests.
void CollectWhatIsFree(Player& player) {
    // Goes on until neither has anything left to do. A popup is answered only when the tutorial
    // has no step to follow.
    auto clearTheScreen = [&] {
        while (player.FollowTutorial() || player.AnswerPopup()) FastGame::Play(0.5);
    };
    // Shows the popup, gives it half a second before acting and a second after, then clears
    // whatever the act has brought up.
    auto visit = [&](PopupBase& popup, auto act) {
        popup.Show();
        FastGame::Play(0.5);
        act();
        FastGame::Play(1);
        clearTheScreen();
    };
    clearTheScreen();
    // Ends only because a click lowers the count. The screen is cleared after each crate, so that
    // the next click doesn't meet the popups of the last.
    while (FreeCrateUIController::GetCrateCountReadyToCollect() > 0) {
        world().Find<FreeCrateUIController>()->Clicked();
        clearTheScreen();
    }
    if (auto calendar = PopupDailyRewards::Instance(); calendar->IsRewardActive())
        visit(*calendar, [&] { calendar->CollectButtonClicked(); });
    if (auto store = PopupStore::Instance(); DailyDealManager::HasFreeDailyDeal())
        visit(*store, [&] { store->GetBelow<StoreDailyDealSlot>()->Clicked(); });
    auto goals = PopupGoals::Instance();
    visit(*goals, [&] {
        while (goals->GoalsPendingCount() > 0) goals->GetBelow<PopupGoalsListItem>()->Collect();
        // Comes after the goals are collected, so that a chest which they make ready is tapped in
        // the same visit.
        for (auto* chest : goals->AllBelow<PopupGoalsChestUI>())
            if (chest->IsReadyToClaim()) chest->Tapped();
    });
}

void PlayAnHour(Player& player) {
    for (int quarter = 0; quarter < 4; ++quarter) {
        // Four times 900 s make the hour; the visits in between add a little game time of their
        // own.
        player.PlayFor(900);
        CollectWhatIsFree(player);
    }
    FastGame::Play(2);  // until his last points have arrived
}

// From his arrival in the second shop, an hour on each of so many days.
void TournamentPlayed(benchmark::State& state, const char* skinId) {
    FastGame game;
    game.BootInSecondShop();
    TestLeaderboards::JoinTournament(skinId, 10);
    Player player;
    player.ImprovementsLeft = player.HighestLevel = 1000;
    for (auto _ : state) {
        // Three days pass whatever the argument. With 1 he plays on the first day only and is away
        // for the rest, so both results are read about equally late in the tournament: after some
        // 70 hours with 1, and 72 with 3.
        for (int day = 0; day < 3; ++day) {
            if (day < state.range(0)) PlayAnHour(player);
            game.BeAway(23 * 3600);
        }
    }
    // The popup is shown and given a second before the points and the rank are read.
    PopupGoalTournament::Instance()->Show();
    game.Play(1);
    state.counters["points"] = PopupGoalTournament::TournamentState()->Points;
    state.counters["rank"] = PopupGoalTournament::TournamentState()->PlayerRank();
}
// The two captures differ only in the id of the tournament that is joined.
BENCHMARK_CAPTURE(TournamentPlayed, upgrades, "shop-cup")
    ->ArgName("days")
    ->Arg(1)
    ->Arg(3)
    ->Iterations(1)
    ->Unit(benchmark::kSecond);
BENCHMARK_CAPTURE(TournamentPlayed, crates, "crate-cup")
    ->ArgName("days")
    ->Arg(1)
    ->Arg(3)
    ->Iterations(1)
    ->Unit(benchmark::kSecond);

}  // namespace
