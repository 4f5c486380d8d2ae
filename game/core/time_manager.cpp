/*
 * Keeps the game clock in the saved game's TrackedTs. Update adds the length of each acceptable
 * frame, while SyncServerTime asks the backend and then, if needed, the time servers one by one.
 * Each answer goes through Finish, which checks its range, and on to syncFromServerTimeResult,
 * which moves the clock forward, lets the game live through the missed seconds and saves. The date
 * in lastPlayed serves to notice long absences, after which a time is asked for again.
 */
#include "game/core/time_manager.h"

#include <sstream>

#include "engine/clock.h"
#include "engine/data/numbers.h"
#include "game/app/popup_must_be_online.h"
#include "game/core/api_request.h"
#include "game/core/device_state_manager.h"
#include "game/data/config/default_settings.h"
#include "game/data/state/game_state.h"
#include "game/data/state/game_state_manager.h"
#include "game/data/state/game_state_save_manager.h"
#include "services/services.h"

namespace {

constexpr double ShortestAbsence = 300;
constexpr int YearsOfLife = 40;
constexpr int TimeServerPort = 123;

// What time servers want to read: a client's question in version 3 of their protocol.
const std::string TimeQuestion = '\x1B' + std::string(47, '\0');

// The moment at which the server sent its answer; 0 for an answer that is none. It counts from 1900.
double TimeInAnswer(const std::string& packet) {
    constexpr double secondsTo1970 = 2208988800;
    // A shorter packet would be read past its end below. The 0 lies under MinTimeValue, so Finish
    // turns it down.
    if (packet.size() < TimeQuestion.size()) return 0;
    auto number = [&](size_t at) {
        uint32_t value = 0;
        // The highest byte comes first. The cast keeps bytes from 128 up from being extended with
        // their sign.
        for (size_t i = at; i < at + 4; ++i) value = value << 8 | static_cast<uint8_t>(packet[i]);
        return static_cast<double>(value);
    };
    // Whole seconds, then a fraction in units of 1/2^32 second: 2147483648 there adds 0.5.
    return number(40) + number(44) / 4294967296.0 - secondsTo1970;
}

std::vector<std::string> Split(const std::string& list) {
    std::vector<std::string> items;
    std::istringstream rest(list);
    for (std::string item; std::getline(rest, item, ',');) items.push_back(item);
    return items;
}

}  // namespace

double TimeManager::MaxTimeValue() {
    using namespace std::chrono;
    constexpr std::string_view built = __DATE__;  // ends in the year
    // A build from 2024 gives the first of January 2064.
    year last(*ParseNumber<int>(built.substr(built.size() - 4)) + YearsOfLife);
    return DateTimeToEpoch(sys_days(last / January / 1));
}

double TimeManager::TimeFractional() {
    auto game = gameState();
    return game ? game->TrackedTs : static_cast<double>(MinTimeValue);
}

TimeManager::DateTime TimeManager::EpochToDateTime(double seconds) {
    // Rounds to the nearest millisecond instead of cutting: 0.9996 seconds become 1000 ms.
    return DateTime(std::chrono::milliseconds(std::llround(seconds * 1000)));
}

double TimeManager::DateTimeToEpoch(DateTime dateTime) {
    return std::chrono::duration<double>(dateTime.time_since_epoch()).count();
}

int64_t TimeManager::DeviceTimestamp() {
    return std::max(static_cast<int64_t>(Clock::UnixSeconds()), Time());
}

void TimeManager::SyncServerTime(TimeSyncCallback callback, int timeout) {
    // Without a connection the callback runs before this returns, with Success false, and the time
    // servers aren't tried either.
    if (!DeviceStateManager::IsConnectedToInternet()) return callback({});
    auto request = std::make_shared<ApiRequest>("players/session/time");
    request->RequestTimeout = timeout;
    request->Callback = [self = Ref(this), callback](const ApiResponse& response) {
        IsSyncing = false;
        // The manager may be destroyed while the request is under way; then the callback is never
        // called. IsSyncing is static and can be cleared even so.
        if (!self) return;
        TimeSyncResult result;
        result.ApiResponse = response;
        if (response.Success()) self->Finish(result, response.ResponseServerTime());
        if (result.Success) return callback(result);
        self->StartRoutine(self->AskTimeServers(callback, result));
    };
    IsSyncing = true;
    request->Send();
}

// Takes the servers in the order of the list and stops at the first believable time. The callback
// runs once, after the last attempt, and gets the backend's response along with the outcome.
Routine TimeManager::AskTimeServers(TimeSyncCallback callback, TimeSyncResult result) {
    for (const std::string& server : Split(defaultSettings()->NTPServersCSV)) {
        auto answer = services().udp.Ask(server, TimeServerPort, TimeQuestion);
        co_await Until([&answer] { return answer.Done(); });
        Finish(result, TimeInAnswer(answer.Result()));
        result.FromNTP = result.Success;
        if (result.Success) break;
    }
    callback(result);
}

void TimeManager::Finish(TimeSyncResult& result, double trusted) {
    bool isBelievable = trusted > MinTimeValue && trusted <= MaxTimeValue();
    // The result stays as it was, so Success remains false and the caller can try its next source.
    if (!isBelievable) return;
    result.Success = true;
    result.Delta = syncFromServerTimeResult(trusted);
}

void TimeManager::SetTimeFromDevice() {
    double device = static_cast<double>(DeviceTimestamp());
    // A device set too far ahead would push the clock to a point from which it can't return, so
    // the lowest valid time is taken instead.
    syncFromServerTimeResult(device <= MaxTimeValue() ? device : MinTimeValue);
}

// A clock that was never set doesn't pay for the time since 1970.
double TimeManager::syncFromServerTimeResult(double trusted) {
    ServerTimeSetThisSession = true;
    double passed = trusted - static_cast<double>(Time());
    if (passed <= 0) return 0;
    double& clock = gameState()->TrackedTs;
    // Has to be read before the next line, since clock refers to the saved value itself.
    bool wasSet = clock >= MinTimeValue;
    clock = std::max(clock, trusted);
    // The clock has moved by now, so whatever runs in this step already reads the new time.
    if (wasSet) gameStateManager()->AddSeconds(passed, TimestepReason::Sync);
    GameStateSaveManager::Instance()->Save();
    return passed;
}

void TimeManager::Wake() {
    IsSyncing = false;
    // Starting from 0 would make the first check see an absence of decades.
    lastPlayed = Clock::UnixSeconds();
}

void TimeManager::Start() {
    BaseGameManager::Start();
    if (float limit = defaultSettings()->MaxTimeDeltaFromUpdate; limit > 0) maxDeltaFromUpdate = limit;
}

void TimeManager::Update() {
    NoticeSleep();
    auto game = gameState();
    if (!game) return;
    double seconds = world().Frame().Unscaled;
    // A frame over the limit is dropped whole, not shortened: with a limit of 5, one of 7 seconds
    // adds nothing. The clock and the game's progress get the same seconds, so they stay in step.
    if (seconds <= maxDeltaFromUpdate && gameStateManager()) {
        game->TrackedTs += seconds;
        gameStateManager()->AddSeconds(seconds, TimestepReason::Ticks);
    }
    game->HighestClientTs = std::max(game->HighestClientTs, Time());
}

void TimeManager::NoticeSleep() {
    // lastPlayed isn't refreshed on this way out, so the absence is still there to be found once
    // the popup exists.
    if (!PopupMustBeOnline::Instance()) return;
    // The difference counts in both directions, so a date that was set back is noticed too.
    if (std::abs(Clock::UnixSeconds() - lastPlayed) >= ShortestAbsence) {
        world().Pause(true);
        world().Pause(false);
    }
    // Comes after the pause, so that a handler of the resume can still measure from the old date.
    lastPlayed = Clock::UnixSeconds();
}

// While the game loads, nobody could say that there is no answer. So an absence then is noticed afterwards.
void TimeManager::OnGameResumed() {
    auto mustBeOnline = PopupMustBeOnline::Instance();
    if (!mustBeOnline) return;
    // Takes the old date and sets the new one in one go, so the same absence isn't counted twice.
    double away = std::abs(Clock::UnixSeconds() - std::exchange(lastPlayed, Clock::UnixSeconds()));
    if (away < ShortestAbsence || mustBeOnline->IsVisible()) return;
    SyncServerTime(
        [mustBeOnline](const TimeSyncResult& result) {
            if (!result.Success && mustBeOnline) mustBeOnline->Show();
        },
        5);
}

// The letter picks the factor and is then removed, so "1.5d" gives 1.5 * 86400 = 129600. The
// search begins at the second character, because a number has to come before its unit.
double TimeManager::SecondsFromShortTimeString(std::string text) {
    auto has = [&](const char* letters) { return text.find_first_of(letters, 1) != text.npos; };
    double unit = has("mM") ? 60 : has("hH") ? 60 * 60 : has("dD") ? 24 * 60 * 60 : 1;
    std::erase_if(text,
                  [](char c) { return std::string_view("mMhHdDsS").find(c) != std::string_view::npos; });
    return ParseNumber<double>(text).value_or(0) * unit;
}
