// A frame in which a crowd of dressed people walks through a shop, each to another place as soon as it
// arrives: their ways, their walking clips, and the places of all their sprites, ready to be drawn.
#include "engine/data/random.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/engine.h"
#include "engine/files.h"
#include "engine/motion/animator.h"
#include "engine/nav/nav_marker.h"
#include "engine/nav/nav_mesh_agent.h"
#include "engine/nav/nav_mesh_surface.h"
#include "engine/object/layouts.h"
#include "engine/object/world.h"

#include <benchmark/benchmark.h>

namespace {

constexpr Vec2 floorSize{1780, 1400};

Vec2 AnyPlace() {
    // The seed is fixed and the generator lives as long as the process, so each process draws the
    // same row of places.
    static Random random(1);
    return {random.Real(0.f, floorSize.x), random.Real(0.f, floorSize.y)};
}

template <class Marker>
void Place(Vec2 centre, Vec2 size) {
    Object& object = world().Scene().AddChild("Marker");
    object.SetPosition(centre);
    object.Add<Marker>().Size = size;
}

void MakeShop() {
    Place<NavArea>(floorSize / 2, floorSize);
    // Eight columns and five rows: piece 9 stands in column 1 of row 1, at (330, 400), and the
    // last at (1590, 1180), still within the floor.
    for (int i = 0; i < 40; ++i)
        Place<NavObstacle>({float(120 + i % 8 * 210), float(140 + i / 8 * 260)}, {120, 80});
    // Built last, when the floor and all the obstacles are in the scene.
    world().Scene().Add<NavMeshSurface>().Build();
}

NavMeshAgent& MakePerson() {
    Object& person = Copy(*layouts().Template("Person"), world().Scene());
    person.SetPosition(AnyPlace());
    NavMeshAgent& agent = person.Add<NavMeshAgent>();
    agent.Speed = 200;
    return agent;
}

void WalkingCrowd(benchmark::State& state) {
    // The library may call this function several times, while the engine needs to be registered
    // and the folder read only once in a process.
    static bool once = (RegisterEngine(), layouts().ReadFolder(ProjectPath("assets")), true);
    (void)once;
    MakeShop();
    std::vector<NavMeshAgent*> people;
    for (int i = 0; i < state.range(0); ++i) people.push_back(&MakePerson());
    // Gathered once, after the last person is made. The pointers hold because the frames here add
    // and remove nobody.
    auto figures = world().FindAll<Animator>();
    auto sprites = world().FindAll<SpriteRenderer>();
    auto frame = [&] {
        for (NavMeshAgent* agent : people)
            if (!agent->HasPath() || agent->RemainingDistance() == 0) agent->SetDestination(AnyPlace());
        for (Animator* figure : figures) figure->SetTrigger("Walk");
        Frame(1. / 60);
        for (SpriteRenderer* sprite : sprites) benchmark::DoNotOptimize(sprite->object().World());
    };
    // A second of frames outside the time, in which everyone gets a first way.
    for (int i = 0; i < 60; ++i) frame();
    for (auto _ : state) frame();
    world().Clear();
}
BENCHMARK(WalkingCrowd)->Arg(300)->Arg(3000)->Unit(benchmark::kMillisecond);

}  // namespace
