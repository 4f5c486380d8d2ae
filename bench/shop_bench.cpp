// The shops with everything that can be bought there.
#include "engine/draw/atlases.h"
#include "engine/draw/graphics.h"
#include "engine/engine.h"
#include "engine/object/world.h"
#include "game/data/state/game_state_query.h"
#include "game/data/state/improvement_modifiers_state.h"
#include "game/game.h"
#include "game/people/customer_manager.h"
#include "game/travel/travel_manager.h"
#include "game/ui/flying/doober_controller.h"
#include "game/ui/flying/radial_doober.h"
#include "game/ui/popups/popup_controller.h"
#include "tests/support/fast_game.h"
#include "tests/support/shop_watch.h"
#include "tests/support/test_shop.h"

#include <benchmark/benchmark.h>
#include <unistd.h>

#include <fstream>

namespace {

constexpr double frame = 1.0 / 60;

void Play(double seconds, auto&& look) {
    for (double played = 0; played < seconds; played += frame) {
        PlayFrame(frame);
        look();
    }
}

// Customers come as soon as there is room for them.
void FillUp() {
    CustomerManager& customers = *CustomerManager::Instance();
    if (customers.NumCustomersWaiting() < customers.MaxCustomers()) customers.TryToSpawn();
}

void BusiestShop(benchmark::State& state, const std::string& name) {
    FastGame game;
    TestShop shop(name);
    shop.BuyEverything();
    shop.Crowd(int(state.range(0)));
    Play(120, FillUp);
    for (auto _ : state) Play(frame, FillUp);
}

void DrawToTheEnd() {
    Draw();
    graphics().Wait();
}

// A frame of the full shop. On a busy machine the processor's time and the pixels say more than the clock.
void DrawnShop(benchmark::State& state) {
    FastGame game;
    TestShop shop;
    shop.BuyEverything();
    if (!graphics().OpenOffScreen(1280, 720)) return state.SkipWithError("nothing to draw with");
    Play(60, FillUp);
    Play(0.2, DrawToTheEnd);
    std::clock_t start = std::clock();
    for (auto _ : state) Play(frame, DrawToTheEnd);
    double milliseconds = double(std::clock() - start) * 1000 / CLOCKS_PER_SEC;
    state.counters["ms on all cores together"] = milliseconds / double(state.iterations());
    state.counters["screens filled"] = graphics().Filled() / (1280 * 720);
    graphics().Close();
}
BENCHMARK(DrawnShop)->Iterations(100)->Unit(benchmark::kMillisecond);

double ResidentMegabytes() {
    long pages = 0;
    std::ifstream("/proc/self/statm") >> pages >> pages;
    return double(pages * sysconf(_SC_PAGESIZE)) / 1e6;
}

double PictureMegabytes() {
    size_t bytes = 0;
    for (const std::string& folder : atlases().Folders()) bytes += atlases().Bytes(folder);
    return double(bytes) / 1e6;
}

// Draws a frame now and then, so that all that the way and the shop show is loaded.
void Visit(TestShop& shop, const std::string& locationId) {
    TravelManager::Instance()->TravelTo(locationId, false);
    for (int second = 0; second < 7; ++second) {
        FastGame::Play(1);
        DrawToTheEnd();
        if (!TravelManager::Instance()->IsTraveling()) PopupController::Instance()->HideAll();
    }
    if (shop.Location().LocationId != locationId) throw std::runtime_error("no way to " + locationId);
    if (GameStateQuery::NextLevelProgress() < 1) shop.BuyEverything();
    Play(5, FillUp);
    DrawToTheEnd();
}

// The memory in the first shop, and after a visit to every other location. The game's own is what the process
// takes before anything is drawn, and its pictures; the rest is the renderer's, which here works without a
// graphics card.
void AroundTheWorld(benchmark::State& state) {
    FastGame game;
    TestShop shop;
    shop.BuyEverything();
    Play(30, FillUp);
    double undrawn = ResidentMegabytes();
    if (!graphics().OpenOffScreen(1280, 720)) return state.SkipWithError("nothing to draw with");
    for (const char* folder : CommonArtFolders) atlases().Prepare(folder);
    Play(1, DrawToTheEnd);
    double first = ResidentMegabytes(), pictures = PictureMegabytes();
    for (auto _ : state) {
        for (const std::string& name : TestShop::All()) {
            std::string home = shop.Location().LocationId;
            bool isFestival = !std::isdigit(name.front());
            if (isFestival) Visit(shop, TestShop::JoinFestival(name));
            if (name != home) Visit(shop, isFestival ? home : name);
        }
    }
    state.counters["MB in the first shop"] = first;
    state.counters["MB of it game"] = undrawn;
    state.counters["MB of it pictures"] = pictures;
    state.counters["MB of it renderer"] = first - undrawn - pictures;
    state.counters["MB more pictures"] = PictureMegabytes() - pictures;
    state.counters["MB more in the last"] = ResidentMegabytes() - first;
    graphics().Close();
}
BENCHMARK(AroundTheWorld)->Iterations(1)->Unit(benchmark::kMillisecond);

// 200 gems on their way to the counter over the busiest shop, all of it drawn off screen.
void FlyingRewards(benchmark::State& state) {
    FastGame game;
    TestShop shop;
    shop.BuyEverything();
    if (!graphics().OpenOffScreen(1280, 720)) return state.SkipWithError("nothing to draw with");
    Play(10, FillUp);
    DooberController::Instance()->DropGems(1000, {});
    Play(0.5, DrawToTheEnd);
    for (auto _ : state) Play(frame, DrawToTheEnd);
    state.counters["gems"] = double(world().FindAll<RadialDoober>().size());
    graphics().Close();
}
BENCHMARK(FlyingRewards)->Iterations(20)->Unit(benchmark::kMillisecond);

// Plays while somebody sees to it that everyone is served and pays.
void Watch(benchmark::State& state, TestShop& shop, ShopWatch& watch, double seconds) {
    double cash = shop.Location().Cash(), sold = watch.Sold();
    Play(seconds, [&] { watch.Look(frame); });
    if (!watch.Stuck().empty()) state.SkipWithError(watch.Stuck().front().c_str());
    if (shop.Location().Cash() - cash != watch.Sold() - sold)
        state.SkipWithError("the cash isn't what was sold");
}

// At the usual speed, or at the highest that a video brings: improvements make it 3.5, except at festivals.
void HourInTheShop(benchmark::State& state, const std::string& name) {
    for (auto _ : state) {
        FastGame game;
        TestShop shop(name);
        shop.BuyEverything();
        if (state.range(0)) {
            shop.gameState()->improvementModifiersState().AdBoostValue = 1.75f;
            shop.SpeedUp();
        }
        ShopWatch watch;
        Watch(state, shop, watch, 3600);
        state.counters["customers served"] = watch.Served();
        state.counters["speed"] = GameStateQuery::ActiveSpeedMultiplier();
    }
}

// With so many percent of a shop bought, the speed of a video has to earn at least half as much again. It
// takes many customers until it no longer matters how many of them happened to want the dearest product.
void DoubleSpeed(benchmark::State& state, const std::string& name) {
    constexpr double stretch = 1200;
    constexpr int enoughCustomers = 1000, mostStretches = 12;
    auto income = [&](bool isFast) {
        FastGame game;
        TestShop shop(name);
        shop.Buy(double(state.range(0)) / 100);
        if (isFast) shop.SpeedUp();
        ShopWatch watch;
        int stretches = 0;
        for (; watch.Served() < enoughCustomers && stretches < mostStretches; ++stretches)
            Watch(state, shop, watch, stretch);
        return watch.Sold() / (stretches * stretch);
    };
    for (auto _ : state) {
        double usual = income(false), gain = income(true) / usual;
        state.counters["cash a second"] = usual;
        state.counters["times as much"] = gain;
        if (gain < 1.5) state.SkipWithError(("only " + std::to_string(gain) + " times as much").c_str());
    }
}

const bool areRegistered = [] {
    for (const std::string& name : TestShop::All()) {
        auto add = [&](const std::string& title, auto measure) {
            return benchmark::RegisterBenchmark((title + "/" + name).c_str(), measure, name);
        };
        add("BusiestShop", BusiestShop)->Arg(1)->Arg(10)->Iterations(10000)->Unit(benchmark::kMillisecond);
        add("HourInTheShop", HourInTheShop)
            ->ArgName("boosted")
            ->Arg(0)
            ->Arg(1)
            ->Iterations(1)
            ->Unit(benchmark::kSecond);
        add("DoubleSpeed", DoubleSpeed)->Arg(0)->Arg(50)->Arg(100)->Iterations(1)->Unit(benchmark::kSecond);
    }
    return true;
}();

}  // namespace
