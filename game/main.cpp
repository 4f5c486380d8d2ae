/*
 * Reads the command line and plays the game in one of two ways: in a window at the pace of real
 * time, or off screen with a clock that moves by fixed frames. Before either, a program that is to
 * open a window tries to leave its link to one that already runs on the same data folder. Run owns
 * the services and outlives both ways of playing, so the world is cleared while the services still
 * exist. The exit code is 0 for success, 1 for a failed run and 2 for a command line that can't be
 * read.
 */
#include <SDL.h>

#include <atomic>
#include <cstdlib>
#include <filesystem>
#include <iostream>

#include "engine/clock.h"
#include "engine/data/numbers.h"
#include "engine/data/random.h"
#include "engine/draw/graphics.h"
#include "engine/engine.h"
#include "engine/log.h"
#include "engine/object/world.h"
#include "engine/sound/sounds.h"
#include "engine/touch/input.h"
#include "game/game.h"
#include "services/services.h"

#ifdef WITH_DEV_TOOLS
#include "game/devtools/dev_tools.h"
#endif

namespace {

// Holds for the window and for the picture drawn off screen.
constexpr int width = 1280, height = 720;

struct Options {
    double Seconds = 0;                  // to play off screen; 0 plays in a window
    double Date = Clock::UnixSeconds();  // at which that begins
    std::string Picture;
    std::filesystem::path Data;
    std::string Link;  // that the game is opened with
};

// An XDG_DATA_HOME that is set but empty counts as not set. Without HOME the folder lies below the
// current one.
std::filesystem::path UsualDataFolder() {
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data)
        return std::filesystem::path(data) / "plantaro";
    const char* home = std::getenv("HOME");
    return std::filesystem::path(home ? home : ".") / ".local/share/plantaro";
}

// Nothing when the command line makes no sense.
std::optional<Options> Read(std::span<char*> arguments) {
    Options options{.Data = UsualDataFolder()};
    // Arguments come in pairs of name and value, after the program's own name at 0. A name at the
    // end without its value makes the whole line invalid.
    for (size_t i = 1; i < arguments.size(); i += 2) {
        std::string_view name = arguments[i];
        if (i + 1 == arguments.size()) return {};
        std::string value = arguments[i + 1];
        if (name == "--seconds") {
            // Text that isn't a number becomes 0 and is refused together with zero and negative
            // values, so a 0 in Seconds can only mean that the option wasn't given.
            options.Seconds = ParseNumber<double>(value).value_or(0);
            if (!(options.Seconds > 0)) return {};
        } else if (name == "--date") {
            options.Date = ParseNumber<double>(value).value_or(0);
            if (!(options.Date > 0)) return {};
        } else if (name == "--picture") {
            options.Picture = value;
        } else if (name == "--link") {
            options.Link = value;
        } else if (name == "--data") {
            options.Data = value;
        } else {
            return {};
        }
    }
    // A picture is only made off screen, so asking for one without a length plays 60 seconds.
    if (!options.Picture.empty() && options.Seconds == 0) options.Seconds = 60;
    return options;
}

// Counts from the moment PlayOffScreen sets its listener, and decides whether that run succeeded.
std::atomic<int> errorsLogged = 0;

// As fast as the machine can: the clock moves with the frames. False when something has gone wrong.
bool PlayOffScreen(const Options& options) {
    constexpr double frame = 1.0 / 60;
    Clock::StartStepped(options.Date);
    // The same luck makes the same player id, which no two games of one backend may have.
    if (!services().SharesBackend()) GlobalRandom().Seed(1);
    // Set before graphics, sound and game start, so that errors logged while they do are counted
    // too.
    SetLogListener([](LogLevel level, const std::string&) { errorsLogged += level == LogLevel::Error; });
    bool draws = !options.Picture.empty();
    if (draws && !graphics().OpenOffScreen(width, height)) return false;
    sounds().OpenInSilence();
    StartGame();
    // Each round is a sixtieth of a second of game time, however long it really takes: 60 seconds
    // are about 3600 frames.
    for (double played = 0; played < options.Seconds; played += frame) PlayFrame(frame);
    // Only the state after the last frame is drawn, and it is saved before the world quits.
    if (draws) DrawWorld();
    bool saved = !draws || graphics().Save(options.Picture);
    world().Quit();
    if (errorsLogged > 0) std::cerr << "Errors logged: " << errorsLogged << "\n";
    return saved && errorsLogged == 0;
}

class Window {
public:
    void Play() {
        sounds().Open();
        StartGame();
        Uint64 last = SDL_GetPerformanceCounter();
        while (Listen()) {
            Uint64 now = SDL_GetPerformanceCounter();
            double seconds = double(now - last) / double(SDL_GetPerformanceFrequency());
            // Moved on even while paused, so the first frame after a pause doesn't get the whole
            // time away as its length.
            last = now;
            // A paused game plays and draws nothing, but it still hears events, without which it
            // could never resume, and pumps the services about twenty times a second.
            if (world().Paused()) {
                services().Pump();
                SDL_Delay(50);
                continue;
            }
            PlayFrame(seconds);
            Draw();
            Rest(now);
        }
        services().deepLinks.Close();
        world().Quit();
    }

private:
    // False once the player has closed the window.
    bool Listen() {
        // Another program has handed over to this one, so the window comes forward.
        if (services().deepLinks.TakeCall()) graphics().BringToFront();
        for (SDL_Event event; SDL_PollEvent(&event);) {
            if (event.type == SDL_QUIT) return false;
            if (event.type == SDL_APP_LOWMEMORY) world().LowMemory();
            if (event.type == SDL_WINDOWEVENT) Follow(event.window.event);
            input().Hear(event);
        }
        return true;
    }

    // A window that can't be seen is a game put away; one that others have the keyboard of is not.
    void Follow(Uint8 change) {
        if (change == SDL_WINDOWEVENT_MINIMIZED || change == SDL_WINDOWEVENT_HIDDEN) world().Pause(true);
        if (change == SDL_WINDOWEVENT_RESTORED || change == SDL_WINDOWEVENT_SHOWN) world().Pause(false);
        // Sound follows the world's own state, whichever event came.
        sounds().Hold(world().Paused());
    }

    // Where the screen doesn't set the pace.
    void Rest(Uint64 began) {
        double frame = 1.0 / world().Frame().TargetRate;
        double left =
            frame - double(SDL_GetPerformanceCounter() - began) / double(SDL_GetPerformanceFrequency());
        if (left > 0.002) SDL_Delay(Uint32(left * 1000) - 1);
    }
};

bool HasScreen() { return std::getenv("DISPLAY") || std::getenv("WAYLAND_DISPLAY"); }

// A second program leaves it to the first, with its link.
bool IsPlayedElsewhere(const Options& options) {
    // A game off screen never hands over and can run beside an open one.
    if (options.Seconds > 0 || !DeepLinks::HandOver(options.Data, options.Link)) return false;
    if (options.Link.empty()) std::cout << "Plantaro is running already.\n";
    return true;
}

bool Run(Options options) {
    std::filesystem::create_directories(options.Data);
    Services outside(options.Data);
    if (!options.Link.empty()) outside.deepLinks.Receive(options.Link);
#ifdef WITH_DEV_TOOLS
    InstallDevTools();
#endif
    // The display variables are checked first, so no window is tried without them. If there is
    // none or it fails to open, Seconds is changed and the choice below goes off screen.
    if (options.Seconds == 0 && (!HasScreen() || !graphics().OpenWindow("Plantaro", width, height))) {
        std::cout << "There is no screen here: the game plays a minute by itself.\n";
        options.Seconds = 60;
    }
    bool done = true;
    if (options.Seconds > 0)
        done = PlayOffScreen(options);
    else
        Window().Play();
    world().Clear();
    sounds().Close();
    return done;
}

}  // namespace

int main(int count, char** arguments) {
    auto options = Read(std::span(arguments, size_t(count)));
    if (!options) {
        std::cerr << "Usage: plantaro [--seconds N] [--date SECONDS] [--picture FILE] [--data FOLDER] "
                     "[--link URL]\n";
        return 2;
    }
    if (IsPlayedElsewhere(*options)) return 0;
    try {
        // Failures that throw, such as a data folder that can't be made, end up in the handler
        // below.
        return Run(*options) ? 0 : 1;
    } catch (const std::exception& error) {
        if (IsPlayedElsewhere(*options)) return 0;  // by a game that started at the same moment
        std::cerr << "Plantaro can't start: " << error.what() << "\n";
        return 1;
    }
}
