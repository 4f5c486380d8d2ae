/*
 * Threads take the next index from a shared counter, so a slow item holds up only its own thread.
 * An error doesn't stop the remaining items.
 */
#pragma once

#include <atomic>
#include <exception>
#include <mutex>
#include <thread>
#include <vector>

// Calls work(0) to work(count - 1) on all cores; the first error thrown is thrown again here.
template <typename Work>
void InParallel(std::size_t count, const Work& work) {
    std::atomic<std::size_t> next = 0;
    std::exception_ptr error;
    std::mutex errorLock;
    auto run = [&] {
        for (std::size_t i; (i = next++) < count;) {
            try {
                work(i);
            } catch (...) {
                std::lock_guard lock(errorLock);
                if (!error) error = std::current_exception();
            }
        }
    };
    std::vector<std::jthread> threads(std::min<std::size_t>(count, std::thread::hardware_concurrency()));
    for (std::jthread& thread : threads) thread = std::jthread(run);
    // Waits for all threads, after which the error can be read without the lock.
    threads.clear();
    if (error) std::rethrow_exception(error);
}
