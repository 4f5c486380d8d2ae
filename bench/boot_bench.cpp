#include <benchmark/benchmark.h>

#include "engine/object/world.h"
#include "game/game.h"
#include "tests/support/fast_game.h"

namespace {

// From the start of the app to the first frame of the game scene, for a new player.
void ColdStart(benchmark::State& state) {
    for (auto _ : state) {
        FastGame game;
        StartGame();
        for (int frames = 0; world().SceneIndex() == 0 && frames < 600; ++frames) PlayFrame(1.0 / 60);
        if (world().SceneIndex() == 0) state.SkipWithError("the game doesn't boot");
        PlayFrame(1.0 / 60);
    }
}
BENCHMARK(ColdStart)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
