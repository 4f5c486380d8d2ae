/*
 * Gives the time either from the device's clocks or from a start date plus the seconds stepped so
 * far. One atomic flag chooses between them at each reading.
 */
#include "engine/clock.h"

#include <atomic>
#include <chrono>

namespace {

const auto appStart = std::chrono::steady_clock::now();

std::atomic<bool> stepped = false;
std::atomic<double> startDate = 0;
std::atomic<double> passed = 0;

double Seconds(auto duration) { return std::chrono::duration<double>(duration).count(); }

}  // namespace

double Clock::RealSeconds() {
    return stepped ? passed.load() : Seconds(std::chrono::steady_clock::now() - appStart);
}

double Clock::UnixSeconds() {
    return stepped ? startDate + passed : Seconds(std::chrono::system_clock::now().time_since_epoch());
}

bool Clock::IsStepped() { return stepped; }

// The flag is set last, so a thread that sees it turn true finds the new values.
void Clock::StartStepped(double unixSeconds) {
    startDate = unixSeconds;
    passed = 0;
    stepped = true;
}

void Clock::Advance(double seconds) { passed = passed + seconds; }

void Clock::FollowDevice() { stepped = false; }
