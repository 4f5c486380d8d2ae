#include "services/local/backend_clock.h"

#include "engine/clock.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <sstream>

namespace {

constexpr std::string_view fileName = "time.txt";
constexpr double year = 365 * 86400;
constexpr double earliest = 1.5e9;  // summer 2017
constexpr double latest = 3e9;      // 2065

}  // namespace

BackendClock::BackendClock(const DataFiles& files) : files(files) {
    std::istringstream text(files.Read(fileName).value_or(""));
    text >> told >> lastDate;
    for (double date, time; text >> date;)
        times[date] = text.peek() == '=' && text.ignore() >> time ? time : told;
    dateOfFormerRun = lastDate;
}

std::string BackendClock::Text() const {
    std::string text = std::to_string(int64_t(told)) + " " + std::to_string(int64_t(lastDate));
    for (auto [date, time] : times)
        text += " " + std::to_string(int64_t(date)) + "=" + std::to_string(int64_t(time));
    return text;
}

// By the nearest date before this one. Where that is the last one met, nobody has set the clock since, and
// later dates were mistakes.
double BackendClock::TimeByDates(double today) {
    auto first = times.lower_bound(today - year), next = times.upper_bound(today);
    if (first == next) return 0;
    auto [date, time] = *std::prev(next);
    bool isUnchanged = !toldAt && date == lastDate;
    times.erase(first, isUnchanged ? times.end() : next);
    return time + today - date;
}

int64_t BackendClock::Tell(int64_t gameTime) {
    std::string before = Text();
    double today = Clock::UnixSeconds(), now = Clock::RealSeconds(), game = double(gameTime);
    bool isStart = !toldAt;
    double running = now - toldAt.value_or(now);  // stands still while the device sleeps
    double goneOn = std::max({told + running, TimeByDates(today), game});
    double longestAbsence = isStart ? 3 * year : year;
    bool isLeap =
        game > earliest && today - game > longestAbsence && std::abs(today - dateOfFormerRun) > year;
    bool isBelieved = game <= today && today <= latest && !isLeap;
    told = std::clamp(isBelieved ? today : goneOn, earliest, latest);

    // A date that has just been set right belonged to this time, too.
    if (auto wrong = times.find(lastDate); wrong != times.end() && !isStart) wrong->second = told - running;
    times[today] = told;
    lastDate = today;
    toldAt = now;
    if (Text() != before) files.Write(fileName, Text());
    return int64_t(told);
}
