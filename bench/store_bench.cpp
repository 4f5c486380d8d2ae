// The store, over the busiest shop.
#include "game/game.h"
#include "game/store/popup_store.h"
#include "tests/support/fast_game.h"
#include "tests/support/test_shop.h"

#include <benchmark/benchmark.h>

namespace {

constexpr double frame = 1.0 / 60;

// Plays a minute after buying, so that the shop is in full swing before anything is timed.
void MakeBusy(TestShop& shop) {
    shop.BuyEverything();
    FastGame::Play(60);
}

// The first time makes all tiles.
void OpeningTheStore(benchmark::State& state) {
    FastGame game;
    TestShop shop("3");
    MakeBusy(shop);
    for (auto _ : state) {
        PopupStore::Instance()->Show();
        PlayFrame(frame);
        PopupStore::Instance()->Hide();
    }
}
BENCHMARK(OpeningTheStore)->Iterations(1)->Unit(benchmark::kMillisecond);
// Both runs start from a new game, so one times the first opening alone and the other averages it
// with 99 later ones.
BENCHMARK(OpeningTheStore)->Iterations(100)->Unit(benchmark::kMillisecond);

void OpenStore(benchmark::State& state) {
    FastGame game;
    TestShop shop("3");
    MakeBusy(shop);
    // Shown before the loop, so that only frames under an open store are timed.
    PopupStore::Instance()->Show();
    for (auto _ : state) PlayFrame(frame);
}
BENCHMARK(OpenStore)->Iterations(3000)->Unit(benchmark::kMillisecond);

}  // namespace
