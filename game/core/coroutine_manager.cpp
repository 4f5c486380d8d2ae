/*
 * Runs actions later, by two ways. Spawn, DoNextFrame and DoLater start routines on the manager
 * and need its instance; the other two put actions into locked queues, which Update and
 * FixedUpdate empty in order of arrival.
 */
#include "game/core/coroutine_manager.h"

#include <deque>
#include <mutex>

namespace {

// Lies outside the manager, since other threads may not touch what the main thread can destroy.
class ActionQueue {
public:
    void Add(CoroutineManager::Action action) {
        std::lock_guard lock(mutex);
        actions.push_back(std::move(action));
    }

    void Clear() {
        std::lock_guard lock(mutex);
        actions.clear();
    }

    void RunSome(const Component& host) {
        // Limits the work of one pass: 25 waiting actions take three passes, of 10, 10 and 5.
        constexpr int most = 10;
        for (int i = 0; i < most; ++i) {
            CoroutineManager::Action action = Take();
            if (!action) return;
            // Take has released the lock by now, so an action may queue another one without
            // blocking itself.
            Guarded(&host, action);
        }
    }

private:
    CoroutineManager::Action Take() {
        std::lock_guard lock(mutex);
        // An empty action tells RunSome that nothing is waiting.
        if (actions.empty()) return {};
        auto action = std::move(actions.front());
        actions.pop_front();
        return action;
    }

    std::mutex mutex;
    std::deque<CoroutineManager::Action> actions;
};

ActionQueue mainThreadActions, fixedUpdateActions;

// The action is taken by value, so it lives in the routine's frame across the wait.
Routine AtEndOfFrame(CoroutineManager::Action action) {
    co_await EndOfFrame();
    action();
}

Routine After(float delay, CoroutineManager::Action action) {
    co_await Seconds(delay);
    action();
}

}  // namespace

RoutineHandle CoroutineManager::Spawn(Routine routine) {
    return Instance()->StartRoutine(std::move(routine));
}
// Also ends the routines of waiting ApiRequests, whose callbacks then don't come; the two queues
// are left as they are.
void CoroutineManager::StopAll() { Instance()->StopAllRoutines(); }

// Waits for EndOfFrame, not for NextFrame.
void CoroutineManager::DoNextFrame(Action action) { Spawn(AtEndOfFrame(std::move(action))); }
void CoroutineManager::DoLater(Action action, float delay) { Spawn(After(delay, std::move(action))); }
void CoroutineManager::ExecuteOnMainThread(Action action) { mainThreadActions.Add(std::move(action)); }
void CoroutineManager::DoNextFixedUpdate(Action action) { fixedUpdateActions.Add(std::move(action)); }

void CoroutineManager::Wake() {
    // The queues outlive the manager, so what was queued before it woke is dropped here.
    mainThreadActions.Clear();
    fixedUpdateActions.Clear();
}
void CoroutineManager::Update() { mainThreadActions.RunSome(*this); }
void CoroutineManager::FixedUpdate() { fixedUpdateActions.RunSome(*this); }
