#include "services/preferences.h"
#include "tests/services/temporary_folder.h"

#include <benchmark/benchmark.h>

namespace {

// What a save costs the frame in which it happens, while the one before is still on its way to disk.
void SaveGameOf300KB(benchmark::State& state) {
    TemporaryFolder folder;
    Preferences preferences(folder / "preferences.db");
    std::string game(300'000, 'g');
    for (auto _ : state) preferences.SetText("game", game);
    if (!preferences.Flush()) state.SkipWithError("the game can't be written");
}
BENCHMARK(SaveGameOf300KB)->Unit(benchmark::kMicrosecond);

}  // namespace
