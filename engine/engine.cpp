#include "engine/engine.h"

#include "engine/object/world.h"
#include "engine/routine/routine.h"

void Frame(double seconds) {
    World& all = world();
    all.BeginFrame(seconds);
    all.RunStarts();
    all.RunFixedUpdates();
    all.RunUpdates();
    RunRoutines();
    all.RunStarts();
    all.RunLateUpdates();
    all.TellChangedRects();
    RunEndOfFrameRoutines();
    all.EndFrame();
}
