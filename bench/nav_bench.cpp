// How fast people find their way through a shop: one floor of the usual size with 40 pieces of furniture.
#include "engine/engine.h"
#include "engine/nav/nav_marker.h"
#include "engine/nav/nav_mesh_agent.h"
#include "engine/nav/nav_mesh_surface.h"
#include "engine/object/world.h"

#include <benchmark/benchmark.h>
#include <random>

namespace {

constexpr Vec2 FloorSize(1780, 1400);

NavShape Rectangle(Vec2 min, Vec2 size) {
    // The corners go round from min, so 0 and 2 lie opposite each other. WalkingPeople relies on
    // this when it takes the centre and the size from them.
    return {min, min + Vec2(size.x, 0), min + size, min + Vec2(0, size.y)};
}

std::vector<NavShape> Furniture() {
    std::vector<NavShape> all;
    // Eight columns and five rows, with places and sizes shifted a little so that the gaps differ.
    // Piece 9 starts at (250, 380) and measures 120 by 80.
    for (int i = 0; i < 40; i++)
        all.push_back(Rectangle({float(40 + i % 8 * 210 + i % 3 * 20), float(80 + i / 8 * 260 + i % 5 * 10)},
                                {float(100 + i % 4 * 20), float(60 + i % 7 * 10)}));
    return all;
}

const std::vector<NavShape> floorShape{Rectangle({}, FloorSize)};

Vec2 AnyPlace() {
    // Has its default seed and lives as long as the process, so each process draws the same row of
    // places.
    static std::minstd_rand random;
    auto upTo = [](float size) { return std::uniform_real_distribution<float>(0, size)(random); };
    return {upTo(FloorSize.x), upTo(FloorSize.y)};
}

void RebuildFloor(benchmark::State& state) {
    NavMesh mesh;
    std::vector<NavShape> furniture = Furniture(), oneMore = furniture;
    // Ends at a height of 70, just short of the first row, which starts at 80.
    oneMore.push_back(Rectangle({40, 20}, {100, 50}));
    // Switches between 41 and 40 pieces, starting with 41, so that no build gets the same
    // furniture as the one before.
    for (bool isMore = false; auto _ : state)
        mesh.Build(floorShape, (isMore = !isMore) ? oneMore : furniture);
}
BENCHMARK(RebuildFloor)->Unit(benchmark::kMillisecond);

void FindPath(benchmark::State& state) {
    NavMesh mesh;
    mesh.Build(floorShape, Furniture());
    // The drawing of both places is part of the time. Either may fall inside a piece of furniture.
    for (auto _ : state) benchmark::DoNotOptimize(mesh.FindPath(AnyPlace(), AnyPlace()));
}
BENCHMARK(FindPath)->Unit(benchmark::kMicrosecond);

// A frame in which so many people walk, each to another place as soon as it arrives.
void WalkingPeople(benchmark::State& state) {
    Object& scene = world().Scene();
    for (const NavShape& shape : Furniture()) {
        Object& piece = scene.AddChild("Furniture");
        // A marker is placed by its centre, while the shapes are given by their corners.
        piece.SetPosition((shape[0] + shape[2]) / 2);
        piece.Add<NavObstacle>().Size = shape[2] - shape[0];
    }
    Object& floor = scene.AddChild("Floor");
    floor.SetPosition(FloorSize / 2);
    floor.Add<NavArea>().Size = FloorSize;
    // Comes after all the furniture and the floor are in the scene, and before anyone asks for a
    // way.
    scene.Add<NavMeshSurface>().Build();
    std::vector<NavMeshAgent*> people;
    for (int i = 0; i < state.range(0); i++) {
        Object& person = scene.AddChild("Person");
        person.SetPosition(AnyPlace());
        people.push_back(&person.Add<NavMeshAgent>());
        people.back()->Speed = 200;
    }
    for (auto _ : state) {
        for (NavMeshAgent* person : people)
            if (!person->HasPath() || person->RemainingDistance() == 0) person->SetDestination(AnyPlace());
        Frame(1.0 / 60);
    }
    // Leaves an empty scene for the next run, which adds a floor, furniture and people again.
    world().Clear();
}
BENCHMARK(WalkingPeople)->Arg(300)->Arg(3000)->Unit(benchmark::kMillisecond);

}  // namespace
