// The first shop with everything that can be bought there.
#include "engine/draw/graphics.h"
#include "engine/engine.h"
#include "engine/object/world.h"
#include "game/game.h"
#include "game/people/customer_manager.h"
#include "game/ui/doober_controller.h"
#include "game/ui/radial_doober.h"
#include "tests/support/fast_game.h"
#include "tests/support/shop_watch.h"
#include "tests/support/test_shop.h"

#include <benchmark/benchmark.h>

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
    if (customers.NumCustomersWaiting() < customers.MaxCustomers()) customers.SpawnCustomer();
}

void BusiestShop(benchmark::State& state) {
    FastGame game;
    TestShop shop;
    shop.BuyEverything();
    shop.Crowd(int(state.range(0)));
    Play(120, FillUp);
    for (auto _ : state) Play(frame, FillUp);
}
BENCHMARK(BusiestShop)->Arg(1)->Arg(10)->Unit(benchmark::kMillisecond);

// Without a graphics card two threads fill the pixels, whatever the machine has.
bool OpenOnTwoCores() {
    setenv("LP_NUM_THREADS", "2", true);
    return graphics().OpenOffScreen(1280, 720);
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
    if (!OpenOnTwoCores()) return state.SkipWithError("nothing to draw with");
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

// 200 gems on their way to the counter over the busiest shop, all of it drawn off screen.
void FlyingRewards(benchmark::State& state) {
    FastGame game;
    TestShop shop;
    shop.BuyEverything();
    if (!OpenOnTwoCores()) return state.SkipWithError("nothing to draw with");
    Play(10, FillUp);
    DooberController::Instance()->DropGems(1000, {});
    Play(0.5, DrawToTheEnd);
    for (auto _ : state) Play(frame, DrawToTheEnd);
    state.counters["gems"] = double(world().FindAll<RadialDoober>().size());
    graphics().Close();
}
BENCHMARK(FlyingRewards)->Iterations(20)->Unit(benchmark::kMillisecond);

// An hour in which somebody sees to it that everyone is served and pays.
void HourInTheShop(benchmark::State& state) {
    for (auto _ : state) {
        FastGame game;
        TestShop shop;
        shop.BuyEverything();
        ShopWatch watch;
        double cash = shop.Location().Cash();
        Play(3600, [&] { watch.Look(frame); });
        if (!watch.Stuck().empty()) state.SkipWithError(watch.Stuck().front().c_str());
        if (shop.Location().Cash() - cash != watch.Sold())
            state.SkipWithError("the cash isn't what was sold");
        state.counters["customers served"] = watch.Served();
    }
}
BENCHMARK(HourInTheShop)->Iterations(1)->Unit(benchmark::kSecond);

}  // namespace
