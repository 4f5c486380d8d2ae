/*
 * Measures parsing the main configuration, looking up the settings of one location, and looking up
 * one text. A shared fixture makes a folder, the services and the managers, and empties the world
 * when it goes. Each benchmark builds its own before its loop, so that setting up stays out of the
 * time.
 */
#include <benchmark/benchmark.h>

#include "engine/object/world.h"
#include "game/components.h"
#include "game/data/config/game_settings_manager.h"
#include "game/data/config/loading/game_config_data.h"
#include "game/data/config/loading/read_document.h"
#include "game/data/config/texts/label_data_load_manager.h"
#include "services/services.h"
#include "tests/services/temporary_folder.h"

namespace {

// The content that the app ships with, on a new device.
struct ShippedContent {
    ShippedContent() {
        RegisterGame();
        Object& managers = world().Scene().AddChild("Managers");
        managers.Add<LabelDataLoadManager>();
        settings = &managers.Add<GameSettingsManager>();
    }
    ~ShippedContent() { world().Clear(); }

    // The order counts: the services are made from the folder's path, and go before the folder
    // does. Both are there before the constructor's body adds the managers, and until the
    // destructor's body has cleared them away.
    TemporaryFolder folder;
    Services services{folder.path};
    GameSettingsManager* settings = nullptr;
};

void ReadMainConfiguration(benchmark::State& state) {
    ShippedContent content;
    std::string text = content.services.texts.Load("Config/LocalGameConfig").value();
    for (auto _ : state) benchmark::DoNotOptimize(ReadDocument<GameConfigData>(text, "the app"));
}
BENCHMARK(ReadMainConfiguration)->Unit(benchmark::kMillisecond);

void FindLocation(benchmark::State& state) {
    ShippedContent content;
    std::string location = "3";
    for (auto _ : state) benchmark::DoNotOptimize(content.settings->FindLevelSettings(location));
}
BENCHMARK(FindLocation)->Unit(benchmark::kNanosecond);

void FindText(benchmark::State& state) {
    ShippedContent content;
    for (auto _ : state) benchmark::DoNotOptimize(content.settings->FindLabels("upgrade-desc-workerMove"));
}
BENCHMARK(FindText)->Unit(benchmark::kNanosecond);

}  // namespace
