#include "services/local/backend_clock.h"

#include "engine/clock.h"

#include <algorithm>
#include <cmath>
#include <sstream>
#include <utility>

namespace {

constexpr std::string_view fileName = "time.txt";
constexpr double year = 365 * 86400;
constexpr double earliest = 1.5e9;  // summer 2017
constexpr double latest = 3e9;      // 2065

}  // namespace

BackendClock::BackendClock(const DataFiles& files) : files(files), toldAt(Clock::RealSeconds()) {
    std::istringstream text(files.Read(fileName).value_or(""));
    text >> told >> lastDate;
    for (double date; text >> date;) dates.insert(date);
    dateOfFormerRun = lastDate;
}

std::string BackendClock::Text() const {
    std::string text = std::to_string(int64_t(told)) + " " + std::to_string(int64_t(lastDate));
    for (double date : dates) text += " " + std::to_string(int64_t(date));
    return text;
}

// In seconds since the last look. The device's own count stands still between runs, and while it sleeps.
double BackendClock::PassedUntil(double today) {
    double running = Clock::RealSeconds(), passed = running - std::exchange(toldAt, running);
    auto first = dates.lower_bound(today - year), next = dates.upper_bound(today);
    if (first != next) passed = std::max(passed, today - *std::prev(next));
    dates.erase(first, next);
    dates.insert(today);
    return passed;
}

int64_t BackendClock::Tell(int64_t gameTime) {
    std::string before = Text();
    double today = Clock::UnixSeconds(), game = double(gameTime);
    double goneOn = std::max(told + PassedUntil(today), game);
    bool isLeap = game > earliest && today - game > year && std::abs(today - dateOfFormerRun) > year;
    bool isBelieved = game <= today && today <= latest && !isLeap;
    told = std::clamp(isBelieved ? today : goneOn, earliest, latest);
    lastDate = today;
    if (Text() != before) files.Write(fileName, Text());
    return int64_t(told);
}
