#include "services/local/backend_clock.h"

#include "engine/clock.h"

#include <algorithm>
#include <sstream>

namespace {

constexpr std::string_view fileName = "time.txt";
constexpr double earliest = 1.5e9;  // summer 2017
constexpr double latest = 2.4e9;    // 2046

double Believed(double date, double otherwise) {
    return date >= earliest && date <= latest ? date : otherwise;
}

}  // namespace

// Older games kept the time alone.
BackendClock::BackendClock(const DataFiles& files) : files(files), toldAt(Clock::RealSeconds()) {
    std::istringstream(files.Read(fileName).value_or("")) >> told >> date;
    told = Believed(told, earliest);
    date = Believed(date, told);
}

std::string BackendClock::Text() const {
    return std::to_string(int64_t(told)) + " " + std::to_string(int64_t(date));
}

int64_t BackendClock::Tell() {
    std::string before = Text();
    double today = Believed(Clock::UnixSeconds(), date), running = Clock::RealSeconds();
    double passed = std::max({0.0, running - toldAt, today - date});
    told = today > told ? today : told + passed;
    date = today;
    toldAt = running;
    if (Text() != before) files.Write(fileName, Text());
    return int64_t(told);
}
