#pragma once

#include "game/people/character_wait_line.h"

class WorkerBase;

// Where cashiers and waiters stand beside the order shelf until there is something to do.
class WorkerWaitLine : public CharacterWaitLine {
public:
    WorkerWaitLine();

    // The lowest free place, also for one who holds a place already.
    Vec3 GetPositionInLine(const WorkerBase& worker);
    void ReleasePosition(const WorkerBase& worker);
};
