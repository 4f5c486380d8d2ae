#pragma once

#include "engine/clock.h"
#include "engine/log.h"

#include <algorithm>
#include <atomic>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

// An answer that is still to come from outside the game. Whoever asks for it holds the call: once that is
// destroyed, the callback is dropped and the work behind it ends. Main thread only.
template <class Reply>
class Call {
public:
    using Callback = std::function<void(const Reply&)>;

    // What the call shares with the service and its worker.
    struct Task {
        // For the worker, on any thread.
        void Answer(Reply answer) {
            arrived = std::move(answer);
            hasArrived = true;
        }
        bool IsDropped() const { return dropped; }

        Callback callback;
        std::optional<Reply> reply;
        double deadline = 0;
        Reply arrived;
        std::atomic<bool> hasArrived = false, dropped = false;
    };

    Call() = default;
    explicit Call(std::shared_ptr<Task> task) : task(std::move(task)) {}
    Call(Call&&) noexcept = default;
    Call& operator=(Call&& other) noexcept {
        Call former(std::exchange(task, std::exchange(other.task, nullptr)));
        return *this;
    }
    ~Call() { Cancel(); }

    // A frame's `Services::Pump` delivered the reply, or the call timed out.
    bool Done() const { return task && task->reply; }
    const Reply& Result() const { return *task->reply; }

    void Cancel() {
        if (!task) return;
        task->dropped = true;
        task->callback = nullptr;
        task = nullptr;
    }

private:
    std::shared_ptr<Task> task;
};

// The calls that a service still owes an answer, which they get in the order in which they were made.
template <class Reply>
class CallQueue {
    using Task = typename Call<Reply>::Task;

public:
    // `late` answers a call whose time is up.
    explicit CallQueue(Reply late) : late(std::move(late)) {}

    std::shared_ptr<Task> Add(typename Call<Reply>::Callback callback, double timeout) {
        auto task = std::make_shared<Task>();
        task->callback = std::move(callback);
        task->deadline = Clock::RealSeconds() + timeout;
        waiting.push_back(task);
        return task;
    }

    // For a service that knows the answer already: it is delivered with the next `Pump` all the same.
    [[nodiscard]] Call<Reply> AnswerAtOnce(typename Call<Reply>::Callback callback, Reply reply) {
        auto task = Add(std::move(callback), 0);
        task->Answer(std::move(reply));
        return Call<Reply>(task);
    }

    void Pump() {
        if (waiting.empty()) return;
        auto isOpen = [now = Clock::RealSeconds()](auto& task) {
            return !task->dropped && !task->hasArrived && now < task->deadline;
        };
        auto firstDue = std::stable_partition(waiting.begin(), waiting.end(), isOpen);
        std::vector<std::shared_ptr<Task>> due(firstDue, waiting.end());
        waiting.erase(firstDue, waiting.end());
        for (auto& task : due)
            if (!task->dropped) Deliver(*task);
    }

private:
    void Deliver(Task& task) {
        task.reply = task.hasArrived ? std::move(task.arrived) : late;
        task.dropped = true;  // whatever a worker still does for it is in vain
        auto callback = std::exchange(task.callback, nullptr);
        try {
            if (callback) callback(*task.reply);
        } catch (const std::exception& error) {
            LogError(std::string("Services: a callback failed: ") + error.what());
        }
    }

    Reply late;
    std::vector<std::shared_ptr<Task>> waiting;
};
