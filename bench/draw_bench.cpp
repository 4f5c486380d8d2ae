// Drawing a crowd, without a screen: sorting what is seen, and turning it into triangles.
#include <benchmark/benchmark.h>

#include "engine/draw/camera.h"
#include "engine/draw/draw_list.h"
#include "engine/draw/painter.h"
#include "engine/draw/sorting_group.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/engine.h"
#include "engine/object/world.h"

namespace {

constexpr int partsOfAFigure = 12;

void MakeFigures(int count) {
    RegisterEngine();
    // Empties what an earlier call has left, or the figures of several runs would add up.
    world().Clear();
    const char* looks[] = {"skin-head-light", "torso-tee-blue", "hips-navy", "leg-navy"};
    for (int i = 0; i < count; ++i) {
        Object& figure = world().Scene().AddChild("Figure");
        // Figures 0, 97 and 194 share order 0, so the sorting also meets groups of equal order.
        figure.Add<SortingGroup>().Order = i % 97;
        figure.SetLocalPosition({float(i * 37 % 1600 - 800), float(i * 53 % 900 - 450)});
        for (int j = 0; j < partsOfAFigure; ++j) {
            auto& part = figure.AddChild("Part").Add<SpriteRenderer>();
            part.SetSprite(FindSprite(looks[j % 4]));
            // 5 and 12 have no common factor, so the parts get each order from 0 to 11 once, but
            // not in the order in which they are made: 0, 5, 10, 3, 8, 1 and so on.
            part.Order = j * 5 % partsOfAFigure;
        }
    }
}

void CollectFigures(benchmark::State& state) {
    MakeFigures(int(state.range(0)));
    DrawList list;
    View view = MainView();
    for (auto _ : state) list.Collect(view);
    // The number in the list after the last pass, to set beside the time.
    state.counters["sprites"] = double(list.Items().size());
}
BENCHMARK(CollectFigures)->Arg(300)->Arg(3000)->Unit(benchmark::kMicrosecond);

void PaintFigures(benchmark::State& state) {
    MakeFigures(int(state.range(0)));
    DrawList list;
    Painter painter;
    View view = MainView();
    // Collected once before the loop, so that only the painting is timed.
    list.Collect(view);
    for (auto _ : state) {
        painter.Begin(view);
        list.Draw(painter);
        painter.End();
    }
}
BENCHMARK(PaintFigures)->Arg(300)->Arg(3000)->Unit(benchmark::kMicrosecond);

}  // namespace
