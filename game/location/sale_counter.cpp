/*
 * Gives each worker a numbered place and turns it into a position along the box.
 */
#include "game/location/sale_counter.h"

#include "game/core/box_collider.h"
#include "game/location/location_scene.h"
#include "game/people/worker_base.h"

Vec3 SaleCounter::ClaimSpot(const WorkerBase& worker) {
    // A newcomer is entered with 0 and gets the lowest free number, so 2 if 1 and 3 are taken. Who
    // has a place keeps it.
    int& spot = spotByWorker[worker.WorkerId];
    auto isTaken = [&](int wanted) {
        return std::ranges::any_of(spotByWorker, [&](auto& one) { return one.second == wanted; });
    };
    for (int free = 1; spot == 0; ++free)
        if (!isTaken(free)) spot = free;

    LocationScene& scene = *LocationScene::Instance();
    int workers = scene.countWorkersByRole("Worker") + scene.countWorkersByRole("Cashier");
    Box box = Get<BoxCollider>()->WorldBox();
    // With 4 workers and a box from 0 to 10, place 1 is at 7.5 and place 4 at 0.
    return {{box.Max.x - box.Size().x / float(workers) * float(spot), box.Centre().y}, object().Position().z};
}

void SaleCounter::ReleaseSpot(const WorkerBase& worker) { spotByWorker.erase(worker.WorkerId); }
