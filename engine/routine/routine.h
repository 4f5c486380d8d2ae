#pragma once

#include <coroutine>
#include <exception>

#include "engine/object/component.h"

class RunningRoutine;

// Steps that span frames, written as a coroutine: `co_await NextFrame(); co_await Seconds(2); co_await
// Until(test); co_await OtherRoutine();`. Nothing runs before the routine is started or awaited. Parameters
// are taken by value.
class [[nodiscard]] Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    explicit Routine(Handle steps) : steps(steps) {}
    Routine(Routine&& other) noexcept : steps(std::exchange(other.steps, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(steps, other.steps);
        return *this;
    }
    ~Routine() {
        if (steps) steps.destroy();
    }

    bool await_ready() const noexcept { return false; }
    Handle await_suspend(Handle waiting) noexcept;
    void await_resume() const;

private:
    friend class RunningRoutine;
    Handle steps;
};

// What a routine waits for. It lives in the routine's own frame while that is suspended.
class Wait {
public:
    virtual bool Over() = 0;
    virtual bool AtEndOfFrame() const { return false; }

    void await_suspend(Routine::Handle waiting) noexcept;
    void await_resume() const noexcept {}

protected:
    ~Wait() = default;
};

struct Routine::promise_type {
    RunningRoutine* running = nullptr;
    Handle waiting;  // the routine that awaits this one
    std::exception_ptr error;

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() const noexcept { return {}; }
    auto final_suspend() const noexcept {
        struct Return {
            bool await_ready() const noexcept { return false; }
            std::coroutine_handle<> await_suspend(Handle ended) const noexcept {
                Handle next = ended.promise().waiting;
                return next ? std::coroutine_handle<>(next) : std::noop_coroutine();
            }
            void await_resume() const noexcept {}
        };
        return Return{};
    }
    void return_void() const noexcept {}
    void unhandled_exception() noexcept { error = std::current_exception(); }
};

// The next frame.
class NextFrame final : public Wait {
public:
    bool await_ready() const noexcept { return false; }
    bool Over() override { return true; }
};

// The end of this frame, when everything has its place.
class EndOfFrame final : public Wait {
public:
    bool await_ready() const noexcept { return false; }
    bool Over() override { return true; }
    bool AtEndOfFrame() const override { return true; }
};

// Some seconds of game time.
class Seconds final : public Wait {
public:
    explicit Seconds(double seconds);
    bool await_ready() const noexcept { return false; }
    bool Over() override;

private:
    double end;
};

// A condition, tested at once and then once a frame.
template <class Test>
class Until final : public Wait {
public:
    explicit Until(Test test) : test(std::move(test)) {}
    bool await_ready() { return test(); }
    bool Over() override { return test(); }

private:
    Test test;
};

// A started routine, for stopping it or asking whether it still runs. Empty when it never began.
class RoutineHandle {
public:
    RoutineHandle() = default;
    explicit RoutineHandle(std::weak_ptr<RunningRoutine> routine) : routine(std::move(routine)) {}
    bool Running() const;
    void Stop();

private:
    std::weak_ptr<RunningRoutine> routine;
};

// The steps of a frame for routines, called by the engine.
void RunRoutines();
void RunEndOfFrameRoutines();
void EndRoutines(const Component& host);
