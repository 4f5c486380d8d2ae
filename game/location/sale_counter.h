#pragma once

#include "game/core/base_component.h"

#include <map>

class WorkerBase;

// Spreads workers evenly behind a counter, from its right end.
class SaleCounter : public BaseComponent {
public:
    Vec3 ClaimSpot(const WorkerBase& worker);
    void ReleaseSpot(const WorkerBase& worker);

private:
    std::map<int, int> spotByWorker;  // from 1
};
