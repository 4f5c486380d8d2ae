// The saved game of a player who owns a lot: what saving it costs the frame in which it happens, and how long
// a step over a night takes.
#include "engine/engine.h"
#include "engine/files.h"
#include "engine/object/world.h"
#include "game/core/coroutine_manager.h"
#include "game/core/json_helper.h"
#include "game/core/timer_manager.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/event_balance_manager.h"
#include "game/data/config/loading/level_balance_manager.h"
#include "game/data/state/equipment_state.h"
#include "game/data/state/event_state.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_backup.h"
#include "game/data/state/game_state_manager.h"
#include "game/data/state/game_state_save_manager.h"
#include "game/data/state/grow_location_state.h"
#include "services/services.h"
#include "tests/services/temporary_folder.h"

#include <benchmark/benchmark.h>

#include <fstream>

namespace {

constexpr size_t SavedSize = 300'000;

// A device with the game's managers and a rich player's game on it.
struct Played {
    Played() {
        Object& managers = world().Scene().AddChild("Managers");
        managers.Add<CoroutineManager>();
        managers.Add<GameSettingsManager>();
        managers.Add<EventBalanceManager>();
        managers.Add<LevelBalanceManager>();
        managers.Add<GameStateManager>();
        saves = &managers.Add<GameStateSaveManager>();
        GameStateManager::SetState(RichPlayer());
    }
    ~Played() {
        // Settled first, while the managers and the device still exist. The folder and the
        // services go after this body, the services before the folder.
        GameStateBackup::Settle();
        world().Clear();
        GameStateManager::SetState(nullptr);
    }

    // Reads a saved player and multiplies what he owns until his JSON reaches SavedSize. The file
    // must hold a location "1", at least three daily goals and one piece of equipment, since these
    // are copied without a check.
    static Shared<GameState> RichPlayer() {
        std::ifstream file(ProjectPath("tests/game/data/state/rich_player.json"));
        std::string document;
        for (std::string line; std::getline(file, line);) document += line;
        Shared<GameState> game = JsonHelper::Deserialize<GameState>(document);
        // Starts at 2 because location "1" is the pattern. The whole game is written out again
        // before each round to learn its size, so the last round may go somewhat beyond the limit.
        for (int i = 2; game->JSON().size() < SavedSize; ++i) {
            // An object of its own: with a shared one, the new id below would also rename location
            // "1".
            auto location = std::make_shared<GrowLocationState>(*game->AllGrowLocationsState["1"]);
            location->LocationId = std::to_string(i);
            game->AllGrowLocationsState[location->LocationId] = location;
            // A copy, because a vector can't be given a range of its own elements to insert.
            auto goals = game->DailyGoalSlots;
            game->DailyGoalSlots.insert(game->DailyGoalSlots.end(), goals.begin(), goals.begin() + 3);
            for (int piece = 0; piece < 100; ++piece)
                game->EquipmentInventory.push_back(
                    std::make_shared<EquipmentState>(*game->EquipmentInventory[0]));
        }
        return game;
    }

    TemporaryFolder folder;
    Services device{folder.path};
    GameStateSaveManager* saves;
};

// The next save comes when this one has long arrived on the disk and at the backend.
void Settle(Played& played) {
    // Waits for the disk, then the backup, then the requests under way, and only then pumps the
    // device and plays a frame.
    played.device.preferences.Flush();
    GameStateBackup::Settle();
    while (played.device.http.LocalUnderway()) usleep(1000);
    played.device.Pump();
    Frame(0.2);
}

// Takes the way of saving as a pointer to a method, so that both benchmarks share the same
// preparation and the same pauses.
void MeasureSaves(benchmark::State& state, void (GameStateSaveManager::*save)()) {
    Played played;
    played.saves->Save();
    (played.saves->*save)();  // the first request of a process also sets up the network
    Settle(played);
    for (auto _ : state) {
        (played.saves->*save)();
        state.PauseTiming();
        // Outside the time, so the figure holds only the call itself, and no save is slowed by the
        // one before.
        Settle(played);
        state.ResumeTiming();
    }
    // In thousands of characters: a game of 300,000 gives 300.
    state.counters["KB"] = double(GameStateManager::State()->JSON().size()) / 1000;
}

void FrameThatSavesARichPlayer(benchmark::State& state) { MeasureSaves(state, &GameStateSaveManager::Save); }
BENCHMARK(FrameThatSavesARichPlayer)->Iterations(100)->Unit(benchmark::kMillisecond);

void FrameThatSavesToTheCloud(benchmark::State& state) {
    MeasureSaves(state, &GameStateSaveManager::SaveCloud);
}
BENCHMARK(FrameThatSavesToTheCloud)->Iterations(100)->Unit(benchmark::kMillisecond);

void NightWith50Timers(benchmark::State& state) {
    Played played;
    for (auto _ : state) {
        state.PauseTiming();
        // Set anew for each pass, since the step has used them up. They run from 500 s to 25,000
        // s, and the night lasts 28,800 s, so all 50 end within it.
        for (int timer = 1; timer <= 50; ++timer)
            TimerManager::SetTimeLeft("timer-" + std::to_string(timer), 500.0 * timer);
        state.ResumeTiming();
        GameStateManager::Instance()->AddSeconds(8 * 3600, TimestepReason::Sync);
    }
}
BENCHMARK(NightWith50Timers)->Iterations(1000)->Unit(benchmark::kMillisecond);

}  // namespace
