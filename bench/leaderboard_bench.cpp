// Leaderboards: what an event's list of 200 costs, and where a player ends among a tournament's rivals.
#include <benchmark/benchmark.h>

#include "engine/draw/graphics.h"
#include "engine/engine.h"
#include "game/game.h"
#include "game/goals/popup_event_tournament.h"
#include "game/goals/popup_goal_tournament.h"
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
    game.Play(1);
    if (!graphics().OpenOffScreen(1280, 720)) return state.SkipWithError("nothing to draw with");
    DrawWorld();
    for (auto _ : state) {
        PlayFrame(0.02);
        DrawWorld();
        graphics().Wait();
    }
    state.counters["screens filled"] = graphics().Filled() / (1280 * 720);
    graphics().Close();
}
BENCHMARK(DrawnLeaderboard)->Iterations(50)->Unit(benchmark::kMillisecond);

// From his arrival in the second shop, an hour on each of so many days.
void TournamentPlayed(benchmark::State& state, const char* skinId) {
    FastGame game;
    game.BootInSecondShop();
    TestLeaderboards::JoinTournament(skinId, 10);
    Player player;
    player.ImprovementsLeft = player.HighestLevel = 1000;
    for (auto _ : state) {
        for (int day = 0; day < 3; ++day) {
            if (day < state.range(0)) player.PlayFor(3600);
            game.BeAway(23 * 3600);
        }
    }
    PopupGoalTournament::Instance()->Show();
    game.Play(1);
    state.counters["points"] = PopupGoalTournament::TournamentState()->Points;
    state.counters["rank"] = PopupGoalTournament::TournamentState()->PlayerRank();
}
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
