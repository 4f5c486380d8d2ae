/*
 * Sets up a line from left to right with a spacing of 40 and keys its places by WorkerId, so a
 * place is released with the id that claimed it.
 */
#include "game/people/worker_wait_line.h"

#include "game/people/worker_base.h"

WorkerWaitLine::WorkerWaitLine() {
    LineDirection = LineDirections::LeftToRight;
    Spacing = 40;
}

Vec3 WorkerWaitLine::GetPositionInLine(const WorkerBase& worker) { return ClaimPlace(worker.WorkerId); }

void WorkerWaitLine::ReleasePosition(const WorkerBase& worker) {
    CharacterWaitLine::ReleasePosition(worker.WorkerId);
}
