/*
 * Fills the inventory of a booted game, then times showing the gear popup together with 0.02 s of
 * play. It runs a single iteration, because only the first showing is wanted.
 */
#include <benchmark/benchmark.h>

#include "game/data/config/game_settings_manager.h"
#include "game/data/config/rows/equipment_setting.h"
#include "game/gear/active_equipment_manager.h"
#include "game/gear/equipment_inventory_manager.h"
#include "game/gear/popup_equipment.h"
#include "tests/support/fast_game.h"

namespace {

// The frame in which a player with 500 pieces first opens the gear screen.
void OpenGearScreen(benchmark::State& state) {
    FastGame game;
    game.Boot();
    for (int piece = 0; piece < 500; ++piece) {
        // The slot changes with each piece and the rarity with every fourth, so 16 pieces go
        // through all pairs: piece 7 gets slot 3 and rarity 1.
        auto gear =
            GameAccess::gameSettingsManager()->FindRandomEquipment(ActiveEquipmentManager::Slots[piece % 4]);
        EquipmentInventoryManager::AddItem(gear->Key, RarityLevels(piece / 4 % 4), 1);
    }
    for (auto _ : state) {
        PopupEquipment::Instance()->Show();
        game.Play(0.02);
    }
}
BENCHMARK(OpenGearScreen)->Iterations(1)->Unit(benchmark::kMillisecond);

}  // namespace
