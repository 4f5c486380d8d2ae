#include "services/local/backend_clock.h"

#include "engine/clock.h"
#include "engine/data/dynamic_value.h"

#include <algorithm>

namespace {

constexpr std::string_view fileName = "time.txt";
constexpr double earliest = 1.5e9;  // summer 2017
constexpr double latest = 2.4e9;    // 2046

double Believed(double date) { return date >= earliest && date <= latest ? date : earliest; }

}  // namespace

BackendClock::BackendClock(const DataFiles& files)
    : files(files),
      told(Believed(DynamicValue(files.Read(fileName).value_or("")).Real())),
      toldAt(Clock::RealSeconds()) {}

int64_t BackendClock::Tell() {
    auto before = int64_t(told);
    double date = Believed(Clock::UnixSeconds()), running = Clock::RealSeconds();
    told = date > told ? date : told + std::max(0.0, running - toldAt);
    toldAt = running;
    auto now = int64_t(told);
    if (now != before) files.Write(fileName, std::to_string(now));
    return now;
}
