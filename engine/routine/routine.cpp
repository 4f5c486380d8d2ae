#include "engine/routine/routine.h"

#include "engine/log.h"
#include "engine/object/world.h"

// A routine under way: its outermost steps, which own those they await, and what the innermost waits for.
class RunningRoutine : public std::enable_shared_from_this<RunningRoutine> {
public:
    RunningRoutine(Component& host, Routine steps)
        : host(host), steps(std::move(steps)), next(this->steps.steps) {
        next.promise().running = this;
    }

    // Runs on to the next wait, or to the end. What ended meanwhile is let go only now, when none of its
    // steps runs.
    void Go() {
        auto self = shared_from_this();
        wait = nullptr;
        busy = true;
        next.resume();
        busy = false;
        if (steps.steps.done()) {
            if (auto error = steps.steps.promise().error)
                Guarded(&host, [&] { std::rethrow_exception(error); });
            ended = true;
        }
        if (ended) Release();
    }

    void End() {
        if (ended) return;
        ended = true;
        if (!busy) Release();
    }

    bool Ended() const { return ended; }
    bool Due(bool endOfFrame) {
        if (ended || !host.Alive() || !wait || wait->AtEndOfFrame() != endOfFrame) return false;
        if (!endOfFrame && since == world().Frame().Count) return false;
        bool over = true;  // also when the test itself fails: the routine then meets its error
        Guarded(&host, [&] { over = wait->Over(); });
        return over && !ended;
    }

    Component& host;

private:
    friend class Routine;
    friend class Wait;

    void Release() { Routine gone = std::move(steps); }

    Routine steps;
    Routine::Handle next;
    Wait* wait = nullptr;
    int since = 0;  // the frame in which the wait began
    bool busy = false;
    bool ended = false;
};

namespace {

std::vector<std::shared_ptr<RunningRoutine>>& All() {
    static std::vector<std::shared_ptr<RunningRoutine>> routines;
    return routines;
}

// Those that begin meanwhile have run to their first wait already and go on in the next round.
void RunDue(bool endOfFrame) {
    auto& all = All();
    for (size_t i = 0, count = all.size(); i < count; ++i) {
        auto routine = all[i];
        if (routine->Due(endOfFrame)) routine->Go();
    }
    std::erase_if(all, [](auto& routine) { return routine->Ended(); });
}

}  // namespace

Routine::Handle Routine::await_suspend(Handle waiting) noexcept {
    steps.promise().waiting = waiting;
    steps.promise().running = waiting.promise().running;
    return steps;
}

void Routine::await_resume() const {
    if (steps.promise().error) std::rethrow_exception(steps.promise().error);
}

void Wait::await_suspend(Routine::Handle waiting) noexcept {
    RunningRoutine& running = *waiting.promise().running;
    running.next = waiting;
    running.wait = this;
    running.since = world().Frame().Count;
}

// A little less, so that five frames of a fifth of a second make one whatever the rounding.
Seconds::Seconds(double seconds) : end(world().Frame().Now + seconds - 1e-6) {}
bool Seconds::Over() { return world().Frame().Now >= end; }

bool RoutineHandle::Running() const {
    auto running = routine.lock();
    return running && !running->Ended();
}

void RoutineHandle::Stop() {
    if (auto running = routine.lock()) running->End();
}

RoutineHandle Component::StartRoutine(Routine steps) {
    if (!Alive() || !object().ActiveInTree()) {
        LogWarning("Component.StartRoutine: " + object().Path() + " is inactive");
        return {};
    }
    hasRoutines = true;
    auto routine = std::make_shared<RunningRoutine>(*this, std::move(steps));
    All().push_back(routine);
    routine->Go();
    return RoutineHandle(routine);
}

void Component::StopAllRoutines() {
    if (hasRoutines) EndRoutines(*this);
    hasRoutines = false;
}

void RunRoutines() { RunDue(false); }
void RunEndOfFrameRoutines() { RunDue(true); }

void EndRoutines(const Component& host) {
    auto& all = All();
    for (size_t i = 0; i < all.size(); ++i)
        if (auto routine = all[i]; &routine->host == &host) routine->End();
}
